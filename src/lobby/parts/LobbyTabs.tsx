import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { lazyScreen } from '../../frame/lazyScreen';
import { Coverable } from '../../platform/coverable';
import { screenColumnStyle } from '../../theme/layout';
import type { LobbyTab } from './useLobbyTab';
import { HomeTab } from './HomeTab';

/** The tables come first, and so does the script of the one that the player may be called to. */
const AFTER_TABLES_MS = 2000;

const { component: TournamentsTab, preload } = lazyScreen(
  async () => (await import('../../tournaments/TournamentsTab')).TournamentsTab,
);

/** Drawn when it is first shown. From then on it keeps its place, for only so does a list stay where it was scrolled to. */
function Tab({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  return (
    wasShown && (
      <View style={[StyleSheet.absoluteFill, !isShown && styles.hidden]}>
        <Coverable isCovered={!isShown}>{children}</Coverable>
      </View>
    )
  );
}

// The same element each time: a change of tabs draws neither of them anew.
const HOME = <HomeTab />;
const TOURNAMENTS = <TournamentsTab />;

export function LobbyTabs({ tab }: { tab: LobbyTab }) {
  useEffect(() => {
    const timer = setTimeout(() => void preload().catch(() => undefined), AFTER_TABLES_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={screenColumnStyle}>
      <Tab isShown={tab === 'inicio'}>{HOME}</Tab>
      <Tab isShown={tab === 'torneios'}>{TOURNAMENTS}</Tab>
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { opacity: 0, pointerEvents: 'none' } });
