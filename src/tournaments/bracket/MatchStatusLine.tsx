/*
 * Shows the state of a match as a sign and a label, with the running score and a button to watch
 * where they apply. The state is not stored in the match: it comes from the game and a countdown
 * to the deadline for accepting, so it can change while the line is on screen. Cards and the table
 * of a final share the line, and `isLarge` tells them apart.
 */
import ClockAlert from 'lucide-react-native/icons/clock-alert';
import { StyleSheet, View } from 'react-native';
import { deviceTimeOf } from '../../store/serverTime';
import { Icon, IconCheck, IconHourglass } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { bracketMatchUiStatus, MATCH_STATUS_LABELS, type BracketMatch } from './bracketMatches';
import { PulseDot } from '../parts/PulseDot';
import { WatchButton } from '../parts/WatchButton';

const QUIET = '#9FB0A6';

/**
 * One sign for each status, built once and shared by all lines. `ready` and `waiting` look alike,
 * so the label alone tells them apart.
 */
const SIGNS = {
  walkover: <Icon icon={ClockAlert} size={13} color={colors.error} strokeWidth={2.3} />,
  over: <IconCheck size={13} color={QUIET} strokeWidth={2.3} />,
  // A list of dots that pulse would not scroll smoothly.
  live: <PulseDot isLive={false} />,
  ready: <IconHourglass size={13} color={dark.textQuiet} strokeWidth={2.2} />,
  waiting: <IconHourglass size={13} color={dark.textQuiet} strokeWidth={2.2} />,
};

interface MatchStatusLineProps {
  match: BracketMatch;
  /** On the felt of a final. */
  isLarge?: boolean;
  /**
   * Called with the id of the match, which is also the id of its game.
   */
  onWatch: (gameId: string) => void;
}

/** How a match stands, and the way to its table. */
export function MatchStatusLine({ match, isLarge = false, onWatch }: MatchStatusLineProps) {
  const { callLine, canWatch, game, id, isMine, scoreLine, scores } = match;
  const { acceptDeadlineAt } = game;
  // The deadline is parsed to milliseconds and moved to the clock of the device before the
  // countdown uses it. A match without one passes 0.
  const seconds = useSecondsUntil(acceptDeadlineAt ? deviceTimeOf(Date.parse(acceptDeadlineAt)) : 0);
  // Only whether time is left counts. A waiting game with 12 seconds to go is `ready`, and at 0 it
  // falls back to `waiting` without any new data.
  const status = bracketMatchUiStatus(game, seconds > 0);
  // `callLine` replaces the label alone; sign and colour still follow the status. The large styles
  // come last, so a line with a button on the felt is at least 52 high and not 44.
  return (
    <View
      style={[
        styles.line,
        isMine && !isLarge && styles.mine,
        canWatch && styles.watched,
        isLarge && [styles.large, canWatch && styles.largeWatched],
      ]}
    >
      {isLarge && status === 'live' ? <PulseDot /> : SIGNS[status]}
      <View style={styles.texts}>
        <Text
          style={[
            styles.text,
            isLarge && canWatch && styles.largeText,
            status === 'over' && styles.over,
            status === 'walkover' && styles.walkover,
          ]}
        >
          {callLine ?? MATCH_STATUS_LABELS[status]}
        </Text>
        {/* A tile says it otherwise. */}
        {!scores && scoreLine !== '' && <Text style={styles.scores}>{scoreLine}</Text>}
      </View>
      {canWatch && <WatchButton onPress={() => onWatch(id)} />}
    </View>
  );
}

/**
 * The line is at least 26 high, and `watched` raises that to 44 for the button.
 */
const styles = StyleSheet.create({
  line: {
    minHeight: 26,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
    backgroundColor: dark.bgElev,
  },
  mine: { backgroundColor: 'rgba(3,14,8,0.42)' },
  watched: { minHeight: 44, paddingRight: 8 },
  large: { minHeight: 36, paddingHorizontal: 14, borderTopColor: 'rgba(255,236,190,0.16)' },
  largeWatched: { minHeight: 52, paddingRight: 10 },
  texts: { flex: 1, minWidth: 0, paddingVertical: 4 },
  text: { color: dark.textQuiet, ...typeset.small, fontWeight: '600' },
  largeText: typeset.row,
  over: { color: QUIET },
  walkover: { color: colors.error },
  scores: { color: dark.textQuiet, ...typeset.small, fontVariant: ['tabular-nums'] },
});
