import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { lobbyTableRebateLine } from '../../club/clubRebate';
import { IconUser } from '../../theme/icons';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import type { LobbyRoom } from '../lobbyRooms';
import { accentForLobbySection } from '../model/roomPaint';
import { roomRowTexts, type RoomRowState } from '../model/roomRow';
import { GradientPlayButton } from '../parts/GradientPlayButton';
import { RoomSurface } from '../parts/LobbySurfaces';
import { StakeTile } from '../parts/StakeTile';

interface LobbyRoomRowProps extends RoomRowState {
  /** What the club would give back after a win, in reais. */
  rebateBRL?: number;
  onJoin: (room: LobbyRoom) => void;
}

/** Below it the button stands under the stake. */
const SIDE_BY_SIDE_MIN_WIDTH = 310;

export const LobbyRoomRow = memo(function LobbyRoomRow({ onJoin, rebateBRL, ...row }: LobbyRoomRowProps) {
  const isNarrow = useIsNarrowWindow();
  const isStacked = useWindowDimensions().width < SIDE_BY_SIDE_MIN_WIDTH;
  const accent = accentForLobbySection(row.section);
  const { activity, isWaiting, play } = roomRowTexts(row);
  const activityColor = isWaiting ? colors.primaryLight : dark.textSecond;
  return (
    <View>
      <RoomSurface accent={row.room.closedOnline ? { ...accent, border: `${accent.border}66` } : accent}>
        <FadeIn style={[styles.row, isNarrow && styles.narrow, isStacked && styles.stacked]}>
          <View style={!isStacked && styles.facts}>
            <View needsOffscreenAlphaCompositing style={row.room.closedOnline && styles.closedTile}>
              <StakeTile room={row.room} size="row" />
            </View>
            {rebateBRL !== undefined && (
              <Text numberOfLines={1} style={styles.rebate}>
                {lobbyTableRebateLine(rebateBRL)}
              </Text>
            )}
            {row.blockedReason !== null && <Text style={styles.blocked}>{row.blockedReason}</Text>}
            {activity && (
              <View style={[styles.activity, rebateBRL !== undefined && styles.afterRebate]}>
                <IconUser size={13} strokeWidth={2.4} color={activityColor} />
                <Text
                  style={[styles.activityText, { color: activityColor }, isWaiting && styles.waitingText]}
                >
                  {activity}
                </Text>
              </View>
            )}
          </View>
          <GradientPlayButton
            {...play}
            style={isStacked && styles.fullWidth}
            onPress={() => onJoin(row.room)}
          />
        </FadeIn>
      </RoomSurface>
      {isWaiting && <View style={styles.waiting} />}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8 },
  narrow: { gap: 7, paddingLeft: 7, paddingRight: 6 },
  stacked: { flexDirection: 'column', alignItems: 'stretch', gap: 10 },
  facts: { flex: 1 },
  closedTile: { opacity: 0.55 },
  fullWidth: { width: '100%' },
  blocked: { marginTop: 7, paddingLeft: 4, color: colors.warning, ...typeset.small },
  activity: { flexDirection: 'row', alignItems: 'center', gap: 5, marginTop: 7, paddingLeft: 4 },
  afterRebate: { marginTop: 5 },
  // Ends under the prize that it adds to.
  rebate: {
    marginTop: 7,
    paddingRight: 13,
    color: '#8FE3AE',
    ...typeset.small,
    fontWeight: '600',
    textAlign: 'right',
  },
  activityText: { flexShrink: 1, ...typeset.small },
  waitingText: { fontWeight: '600' },
  waiting: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderColor: colors.primaryLight,
    borderRadius: 12,
    pointerEvents: 'none',
  },
});
