import { useRoute, type RouteProp } from '@react-navigation/native';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { useEffect, useState } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View } from 'react-native';
import { NavNotificationDot } from '../frame/NavNotificationDot';
import { useSocialUnreadStore } from '../frame/socialUnread.store';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import type { RouteParams } from '../navigation/routes';
import { SegmentedTiles } from '../theme/fields/SegmentedTiles';
import { IconMessage } from '../theme/icons';
import { desktopColumn, screenColumnStyle, socialKeyboardBehavior } from '../theme/layout';
import { NightGround } from '../theme/NightGround';
import { useTopInset } from '../theme/systemInsets';
import { useKeyboardOpen } from '../theme/useKeyboardOpen';
import { MomentsLink } from './moments/MomentsLink';
import { SocialChat } from './SocialChat';
import { SocialWall } from './wall/SocialWall';

const UnseenDot = ({ of }: { of: 'unseenChat' | 'unseenWall' }) =>
  useSocialUnreadStore((state) => state[of]) && <NavNotificationDot />;

const TABS = [
  {
    value: 'chat',
    label: 'Chat',
    icon: IconMessage,
    mark: <UnseenDot of="unseenChat" />,
    content: <SocialChat />,
  },
  {
    value: 'mural',
    label: 'Mural',
    icon: MessagesSquare,
    mark: <UnseenDot of="unseenWall" />,
    content: <SocialWall />,
  },
] as const;

type Tab = (typeof TABS)[number]['value'];

/** Whoever leads here may name a tab, also while the screen is open. */
function useTab() {
  const { params } = useRoute<RouteProp<RouteParams, 'Social'>>();
  const named = TABS.find(({ value }) => value === params?.tab)?.value;
  const [tab, setTab] = useState<Tab>(named ?? 'chat');
  useEffect(() => {
    if (named) setTab(named);
  }, [named, params]);
  return [tab, setTab] as const;
}

/** The square: the talk of the day, and the wall. */
export function SocialScreen() {
  const [tab, setTab] = useTab();
  const isTyping = useKeyboardOpen();
  const navigationHeight = useBottomNavContentInset();
  return (
    <NightGround>
      <KeyboardAvoidingView
        behavior={socialKeyboardBehavior(Platform.OS, isTyping)}
        // The keyboard hides the bar below.
        style={[screenColumnStyle, desktopColumn, { paddingBottom: isTyping ? 0 : navigationHeight }]}
      >
        <View style={[styles.head, { paddingTop: useTopInset() + 10 }]}>
          <SegmentedTiles
            role="tab"
            accessibilityLabel="Chat ou mural"
            options={TABS}
            value={tab}
            onChange={setTab}
            style={styles.tabs}
          />
          <MomentsLink />
        </View>
        {TABS.find(({ value }) => value === tab)?.content}
      </KeyboardAvoidingView>
    </NightGround>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 12, paddingHorizontal: 12 },
  tabs: { flex: 1, height: 48 },
});
