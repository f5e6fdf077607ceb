import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { useReconnectWatchdog } from '../../../services/realtime/useReconnectWatchdog';
import { Text } from '../../../theme/Text';
import { TextLink } from '../../../theme/TextLink';
import { colors } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { useSecondsUntil } from '../../../theme/useSecondsUntil';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { retryTableConnection } from '../../session/join/retryTableConnection';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { uprightTableTop } from '../layout/tableSize';
import { TABLE_LAYERS } from '../tableLayers';
import { useTableNow } from '../TableNowProvider';
import { connectionBanner } from './connectionBanner';
import { fmtCountdown } from './fmtCountdown';

/** Outside of what is read aloud, for it changes with every second. */
function Countdown({ deadline, color }: { deadline: number; color: string }) {
  useSecondsUntil(deadline);
  return (
    <Text accessibilityRole="timer" style={[styles.text, styles.whole, { color }]}>
      {fmtCountdown(deadline)}
    </Text>
  );
}

/** On the table's upper rim, or below what lies on that of a lying table: score, rules and settings stay free. */
function usePlace(): ViewStyle {
  const { duo } = useTableNow();
  const { isPortrait, topInset } = useTableLayout();
  if (isPortrait) return { ...styles.upright, top: uprightTableTop(topInset) - 1 };
  return duo ? styles.besideButtons : styles.besideClock;
}

/** Somebody's connection is gone. */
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
    <View style={[styles.place, usePlace()]}>
      <View style={banner && [styles.banner, banner.isOwn ? styles.own : styles.opponent]}>
        <View accessibilityLiveRegion="polite" collapsable={false} style={styles.sentence}>
          {banner?.name && (
            <Text numberOfLines={1} style={[styles.text, styles.name, { color }]}>
              {banner.name}
            </Text>
          )}
          {banner && <Text style={[styles.text, banner.name && styles.whole, { color }]}>{banner.text}</Text>}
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
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 12,
    zIndex: TABLE_LAYERS.connection,
    pointerEvents: 'box-none',
  },
  upright: { right: 12, alignItems: 'center' },
  besideClock: { top: 63, right: '50%', marginRight: -80, alignItems: 'flex-end' },
  besideButtons: { top: 80, right: '50%', marginRight: 30, alignItems: 'flex-end' },
  banner: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 10,
  },
  sentence: { flexDirection: 'row', flexShrink: 1 },
  // What has to give a link its room.
  own: { flexWrap: 'wrap', backgroundColor: colors.warning },
  opponent: { backgroundColor: '#7F1D1D' },
  text: { fontSize: 12, lineHeight: 16, fontWeight: '600', fontVariant: ['tabular-nums'] },
  name: { flexShrink: 1 },
  whole: { flexShrink: 0 },
  link: {
    flexShrink: 0,
    marginLeft: 8,
    paddingVertical: 6,
    color: '#000000',
    ...typeset.hint,
    fontWeight: '800',
    textDecorationLine: 'underline',
  },
});
