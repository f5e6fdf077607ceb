import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SocialChat } from '../../social/SocialChat';
import { desktopColumn } from '../../theme/layout';
import { dark } from '../../theme/tokens';
import { waitingChatDockHeight } from './waitingRoomStatus';

const LOW_WINDOW = 750;

/** The talk of the day, below the page; on a phone that lies, beside it. */
export function WaitingChatDock({ isBeside }: { isBeside: boolean }) {
  const { height: windowHeight } = useWindowDimensions();
  const restingHeight = windowHeight < LOW_WINDOW ? 240 : 280;
  const height = waitingChatDockHeight({ windowHeight, reservedBottom: 0, restingHeight });
  return (
    <View style={[styles.dock, isBeside ? styles.beside : { height }]}>
      <View style={[desktopColumn, styles.chat]}>
        <SocialChat embedded title="CHAT" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  dock: {
    overflow: 'hidden',
    borderTopWidth: 1,
    borderTopColor: 'rgba(255,255,255,0.12)',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: dark.bgElev,
  },
  beside: { flex: 1, borderTopWidth: 0, borderTopRightRadius: 0, borderBottomLeftRadius: 16 },
  chat: { flex: 1, minHeight: 0, paddingTop: 3 },
});
