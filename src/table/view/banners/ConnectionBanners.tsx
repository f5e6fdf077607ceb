import { StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { useReconnectWatchdog } from '../../../services/realtime/useReconnectWatchdog';
import { IconAlert } from '../../../theme/icons';
import { LiveText } from '../../../theme/LiveText';
import { Text } from '../../../theme/Text';
import { TextLink } from '../../../theme/TextLink';
import { colors } from '../../../theme/tokens';
import { useSecondsUntil } from '../../../theme/useSecondsUntil';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { retryTableConnection } from '../../session/join/retryTableConnection';
import { TABLE_LAYERS } from '../tableLayers';
import { useTableNow } from '../TableNowProvider';
import { connectionBanner } from './connectionBanner';
import { fmtCountdown } from './fmtCountdown';

/** Outside of what is read aloud, for it changes with every second. */
function Countdown({ deadline, color }: { deadline: number; color: string }) {
  useSecondsUntil(deadline);
  return (
    <Text accessibilityRole="timer" style={[styles.text, styles.countdown, { color }]}>
      {fmtCountdown(deadline)}
    </Text>
  );
}

/** Along the upper edge of the screen: somebody's connection is gone. */
export function ConnectionBanners() {
  const table = useGameTable();
  const { game, isFfa } = useTableNow();
  const { awaitingState, ...connection } = useGameTableState(
    useShallow((state) => ({
      awaitingState: state.awaitingState,
      tableStateError: state.tableStateError,
      connectionLost: state.connectionLost,
      ownDisconnectDeadline: state.ownDisconnectDeadline,
      opponentDisconnectDeadlines: state.opponentDisconnectDeadlines,
    })),
  );
  const isReconnectingLong = useReconnectWatchdog(awaitingState && !connection.tableStateError);
  const banner = connectionBanner({ ...connection, isReconnectingLong }, game.players, isFfa);
  const color = banner?.isOwn ? '#000000' : '#ffffff';

  return (
    <View style={[styles.place, banner && (banner.isOwn ? styles.own : styles.opponent)]}>
      {banner && <IconAlert size={16} color={color} style={styles.icon} />}
      <View style={styles.message}>
        <LiveText text={banner?.text} style={[styles.text, { color }]} />
      </View>
      {banner?.deadline !== undefined && <Countdown deadline={banner.deadline} color={color} />}
      {banner?.link === 'rebuild' && (
        <TextLink style={styles.link} onPress={table.route.onRetryTable}>
          Reconectar à partida
        </TextLink>
      )}
      {banner?.link === 'reconnect' && (
        <TextLink style={styles.link} onPress={() => void retryTableConnection(table)}>
          Tentar reconectar
        </TextLink>
      )}
    </View>
  );
}

const ground = { paddingHorizontal: 12, paddingVertical: 8 } as const;

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    zIndex: TABLE_LAYERS.connection,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { flexShrink: 0 },
  message: { flexShrink: 1, marginLeft: 6 },
  own: { ...ground, backgroundColor: colors.warning },
  opponent: { ...ground, backgroundColor: 'rgba(127,29,29,0.94)' },
  text: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  countdown: { fontWeight: '800', fontVariant: ['tabular-nums'] },
  link: {
    flexShrink: 0,
    marginLeft: 8,
    paddingVertical: 6,
    color: '#000000',
    fontSize: 13,
    lineHeight: 18,
    fontWeight: '800',
    textDecorationLine: 'underline',
  },
});
