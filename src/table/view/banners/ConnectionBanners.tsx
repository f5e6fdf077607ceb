import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { useReconnectWatchdog } from '../../../services/realtime/useReconnectWatchdog';
import { Text } from '../../../theme/Text';
import { TextLink } from '../../../theme/TextLink';
import { colors } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { retryTableConnection } from '../../session/join/retryTableConnection';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isNarrowScreen, isShortTable, uprightTableTop } from '../layout/tableSize';
import { TABLE_LAYERS } from '../tableLayers';
import { useTableNow } from '../TableNowProvider';
import { connectionBanner } from './connectionBanner';
import { Countdown } from './Countdown';
import { TournamentCallBar } from './TournamentCallBar';

/** On the table's upper rim, or below what lies on that of a lying table: score, rules and settings stay free. */
function usePlace(): { place: StyleProp<ViewStyle>; isTight: boolean } {
  const { duo } = useTableNow();
  const { isPortrait, topInset, width } = useTableLayout();
  if (isPortrait) {
    const isTight = isNarrowScreen(width);
    const top = uprightTableTop(topInset) - 1;
    return { place: [styles.upright, isTight && styles.uprightTight, { top }], isTight };
  }
  const isTight = duo !== null && isShortTable({ width });
  return {
    place: duo ? [styles.besideButtons, isTight && styles.besideButtonsTight] : styles.besideClock,
    isTight,
  };
}

/** Somebody's connection is gone; below it another table calls. */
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
  const { place, isTight } = usePlace();
  const text = [styles.text, isTight && styles.smallText, banner?.isOwn && styles.ownText];

  return (
    <View style={[styles.place, place]}>
      <View
        style={
          banner && [styles.banner, isTight && styles.tight, banner.isOwn ? styles.own : styles.opponent]
        }
      >
        <View accessibilityLiveRegion="polite" collapsable={false} style={styles.sentence}>
          {banner?.name && (
            <Text numberOfLines={1} style={[text, styles.name]}>
              {banner.name}
            </Text>
          )}
          {banner && <Text style={[text, banner.name && styles.whole]}>{banner.text}</Text>}
        </View>
        {banner?.deadline !== undefined && <Countdown deadline={banner.deadline} style={text} />}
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
      <TournamentCallBar />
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
  uprightTight: { left: 4, right: 4 },
  besideClock: { top: 63, right: '50%', marginRight: -80, alignItems: 'flex-end' },
  besideButtons: { top: 80, right: '50%', marginRight: 30, alignItems: 'flex-end' },
  besideButtonsTight: { left: 4, marginRight: 16 },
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
  text: { color: colors.textPrimary, ...typeset.small, fontWeight: '600', fontVariant: ['tabular-nums'] },
  ownText: { color: colors.textOnPrimary },
  // Else the sentence would leave no room for the name.
  tight: { paddingHorizontal: 6 },
  smallText: typeset.tiny,
  name: { flexShrink: 1 },
  whole: { flexShrink: 0 },
  link: {
    flexShrink: 0,
    marginLeft: 8,
    paddingVertical: 6,
    color: colors.textOnPrimary,
    ...typeset.hint,
    fontWeight: '800',
    textDecorationLine: 'underline',
  },
});
