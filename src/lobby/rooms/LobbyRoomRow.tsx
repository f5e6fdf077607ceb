import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { lobbyTableRebateLine } from '../../club/clubRebate';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import type { LobbyRoom } from '../lobbyRooms';
import { accentForLobbySection } from '../model/roomPaint';
import { roomRowTexts, type RoomRowState } from '../model/roomRow';
import { GradientPlayButton } from '../parts/GradientPlayButton';
import { RoomSurface } from '../parts/RoomSurface';
import { StakeTile } from '../parts/StakeTile';

interface LobbyRoomRowProps extends RoomRowState {
  /** What the club would give back after a win, in reais. */
  rebateBRL?: number;
  onJoin: (room: LobbyRoom) => void;
}

/** Holds a line below the stake, and one below the button, so that no table moves when one comes. */
export const ROOM_ROW_H = 79;
/** Below it the button stands under the stake. */
const SIDE_BY_SIDE_MIN_WIDTH = 310;

export const LobbyRoomRow = memo(function LobbyRoomRow({ onJoin, rebateBRL, ...row }: LobbyRoomRowProps) {
  const isNarrow = useIsNarrowWindow();
  const isStacked = useWindowDimensions().width < SIDE_BY_SIDE_MIN_WIDTH;
  const accent = accentForLobbySection(row.section);
  const { activity, hurdle, isWaiting, play } = roomRowTexts(row);
  return (
    <View style={styles.frame}>
      <RoomSurface
        accent={row.room.closedOnline ? { ...accent, border: `${accent.border}66` } : accent}
        style={styles.frame}
      >
        <FadeIn style={[styles.row, isNarrow && styles.narrow, isStacked && styles.stacked]}>
          <View style={!isStacked && styles.facts}>
            <View needsOffscreenAlphaCompositing style={row.room.closedOnline && styles.closedTile}>
              <StakeTile room={row.room} size="row" />
            </View>
            {rebateBRL !== undefined && (
              <Text numberOfLines={1} style={[styles.rebate, isNarrow && styles.narrowRebate]}>
                {lobbyTableRebateLine(rebateBRL)}
              </Text>
            )}
            {hurdle && (
              <Text style={[styles.hurdle, row.blockedReason !== null && styles.blocked]}>{hurdle}</Text>
            )}
          </View>
          <View>
            <GradientPlayButton
              {...play}
              style={isStacked && styles.fullWidth}
              onPress={() => onJoin(row.room)}
            />
            {activity && (
              <Text
                numberOfLines={1}
                style={[
                  styles.activity,
                  isStacked && styles.stackedActivity,
                  isWaiting && styles.waitingText,
                ]}
              >
                {activity}
              </Text>
            )}
          </View>
        </FadeIn>
      </RoomSurface>
      {isWaiting && <View style={styles.waiting} />}
    </View>
  );
});

const styles = StyleSheet.create({
  // As high as the one beside it.
  frame: { flexGrow: 1 },
  // The border takes two.
  row: {
    flexGrow: 1,
    minHeight: ROOM_ROW_H - 2,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 5,
    paddingHorizontal: 8,
  },
  narrow: { gap: 7, paddingLeft: 7, paddingRight: 6 },
  stacked: { flexDirection: 'column', alignItems: 'stretch', gap: 10 },
  facts: { flex: 1 },
  closedTile: { opacity: 0.55 },
  fullWidth: { width: '100%' },
  hurdle: { marginTop: 3, paddingLeft: 4, color: dark.textSecond, ...typeset.tiny },
  blocked: { color: colors.warning },
  // Ends under the prize that it adds to.
  rebate: {
    marginTop: 3,
    paddingRight: 13,
    color: '#8FE3AE',
    ...typeset.tiny,
    fontWeight: '600',
    textAlign: 'right',
  },
  narrowRebate: { paddingRight: 9, letterSpacing: -0.3 },
  // The button keeps its place in the middle.
  activity: {
    position: 'absolute',
    top: 42,
    left: 0,
    right: 0,
    color: dark.textSecond,
    ...typeset.tiny,
    textAlign: 'center',
  },
  stackedActivity: { position: 'relative', top: 0, marginTop: 3 },
  waitingText: { color: colors.primaryLight, fontWeight: '600' },
  waiting: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderColor: colors.primaryLight,
    borderRadius: 12,
    pointerEvents: 'none',
  },
});
