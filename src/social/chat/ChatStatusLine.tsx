import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { EdgePressable } from '../../theme/EdgePressable';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import type { ChatFeed } from './chatFeed';

interface ChatStatusLineProps {
  title?: string;
  feed: ChatFeed;
  isBusy: boolean;
  onOpenBlocks: () => void;
}

export function ChatStatusLine({ title, feed, isBusy, onOpenBlocks }: ChatStatusLineProps) {
  const isConnected = useStore(feed.store, (state) => state.isConnected);
  // There the two don't fit side by side, nor where the chat has half of a phone that lies.
  const isLying = useIsLowWindow();
  const isNarrow = useIsNarrowWindow() || isLying;
  const heading = title !== undefined && (
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
  );
  return (
    <>
      {isNarrow && heading}
      <View style={styles.line}>
        {!isNarrow && heading}
        <View style={[styles.dot, !isConnected && styles.waitingDot]} />
        <Text numberOfLines={2} style={styles.text}>
          Renovado diariamente ·{' '}
          <Text style={[styles.state, !isConnected && styles.waiting]}>
            {isConnected ? 'Conectado' : 'Reconectando...'}
          </Text>
        </Text>
        <EdgePressable clicks busy={isBusy} hitSlop={6} style={styles.blocks} onPress={onOpenBlocks}>
          <Text style={styles.blocksText}>Bloqueios</Text>
        </EdgePressable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginRight: 3, color: dark.textSecond, ...typeset.small, fontWeight: '700', letterSpacing: 0.6 },
  line: { height: 32, flexDirection: 'row', alignItems: 'center', gap: 7 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: dark.greenBright },
  waitingDot: { backgroundColor: colors.warning },
  text: { flex: 1, color: dark.textSecond, ...typeset.small },
  state: { color: dark.textQuiet, fontWeight: '600' },
  waiting: { color: colors.warning },
  blocks: { height: 44, justifyContent: 'center', paddingLeft: 12 },
  blocksText: { color: ivory.link, ...typeset.small, fontWeight: '600' },
});
