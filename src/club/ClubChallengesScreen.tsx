import { useFocusEffect, useRoute, type RouteProp } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ActivityIndicator, RefreshControl, ScrollView, StyleSheet } from 'react-native';
import { PageTopBar } from '../frame/PageTopBar';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { useSyncBottomNavRouteContext } from '../frame/useSyncBottomNavRouteContext';
import type { RouteParams } from '../navigation/routes';
import { useGoBack } from '../navigation/useGoBack';
import { desktopColumn, screenColumnStyle } from '../theme/layout';
import { NightGround } from '../theme/NightGround';
import { GrowingTexts } from '../theme/Text';
import { useClubChallengesStore } from './clubChallenges.store';
import { CHALLENGE_COLORS } from './challenges/challengeColors';
import { ChallengesFailure, ChallengesOff, ClubChallengesView } from './challenges/ClubChallengesView';

const askAnew = () => useClubChallengesStore.getState().refresh({ force: true });

function Content() {
  const view = useClubChallengesStore((state) => state.view);
  const hasFailed = useClubChallengesStore((state) => state.status === 'error');
  if (view) return view.enabled ? <ClubChallengesView view={view} /> : <ChallengesOff />;
  if (hasFailed) return <ChallengesFailure onRetry={() => void askAnew()} />;
  return <ActivityIndicator size={28} color={CHALLENGE_COLORS.turquoise} style={styles.loading} />;
}

/** A small challenge a day, and a passport now and then. */
export function ClubChallengesScreen() {
  const route = useRoute<RouteProp<RouteParams, 'ClubChallenges'>>();
  const [isPulled, setIsPulled] = useState(false);
  const paddingBottom = useBottomNavContentInset(24);
  useSyncBottomNavRouteContext(route);
  useFocusEffect(useCallback(() => void askAnew(), []));
  const refresh = async () => {
    setIsPulled(true);
    await askAnew();
    setIsPulled(false);
  };
  return (
    <NightGround>
      <PageTopBar title="Desafios do Clube" onExit={useGoBack('Main')} />
      <ScrollView
        style={screenColumnStyle}
        contentContainerStyle={[desktopColumn, styles.column, { paddingBottom }]}
        refreshControl={<RefreshControl refreshing={isPulled} onRefresh={() => void refresh()} />}
      >
        <GrowingTexts value>
          <Content />
        </GrowingTexts>
      </ScrollView>
    </NightGround>
  );
}

const styles = StyleSheet.create({ column: { padding: 12 }, loading: { marginTop: 40 } });
