import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { IconTick } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { keepIfSame } from '../../utils/keepIfSame';
import type { BracketMatch, BracketSeat } from './bracketMatches';
import type { BracketBye } from './tournamentBracket';
import { MatchStatusLine } from './MatchStatusLine';
import { ScoreTile } from '../parts/ScoreTile';

const MINT = '#4ADE80';
const QUIET = '#9FB0A6';

export const initialOf = (name: string): string => name.trim().charAt(0).toUpperCase() || '?';

const MinePaint = () => (
  <Gradient
    colors={['#123A26', '#0C2418']}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0.6 }}
    style={styles.paint}
  />
);

export const WinnerTag = ({ isMine }: { isMine: boolean }) => (
  <View style={styles.winner}>
    <IconTick size={12} color={isMine ? MINT : dark.text} strokeWidth={3.2} />
    <Text style={[styles.tag, styles.winnerTag, isMine && styles.mineTag]}>Vencedor</Text>
  </View>
);

const SeatRow = ({ seat, isFirst }: { seat: BracketSeat; isFirst: boolean }) => {
  const { isMine, isOut, isWinner, name, tags } = seat;
  return (
    <View style={[styles.row, !isFirst && styles.divided]}>
      <View style={[styles.initial, isOut && styles.outInitial, isMine && styles.mineInitial]}>
        <Text style={[styles.letter, isOut && styles.outLetter, isMine && styles.mineLetter]}>
          {initialOf(name)}
        </Text>
      </View>
      <Text numberOfLines={1} style={[styles.name, isWinner && styles.winnerName, isOut && styles.outName]}>
        {isMine ? `${name} (você)` : name}
      </Text>
      {tags.map((tag) =>
        tag === 'Vencedor' ? (
          <WinnerTag key={tag} isMine={isMine} />
        ) : (
          <Text key={tag} style={styles.tag}>
            {tag}
          </Text>
        ),
      )}
    </View>
  );
};

interface BracketMatchCardProps {
  match: BracketMatch;
  onWatch: (gameId: string) => void;
}

export const BracketMatchCard = memo(
  ({ match, onWatch }: BracketMatchCardProps) => (
    <View style={[styles.card, match.isMine && styles.mine]}>
      {match.isMine && <MinePaint />}
      <View style={styles.sides}>
        <View style={styles.rows}>
          {match.seats.map((seat, index) => (
            <SeatRow key={seat.userId} seat={seat} isFirst={index === 0} />
          ))}
        </View>
        {match.scores && (
          <ScoreTile scores={match.scores} accessibilityLabel={match.scoreLine} style={styles.score} />
        )}
      </View>
      <MatchStatusLine match={match} onWatch={onWatch} />
    </View>
  ),
  // Each answer of the server makes all of them anew.
  (before, next) => before.onWatch === next.onWatch && keepIfSame(before.match, next.match) === before.match,
);

export const BracketByeCard = memo(({ name, isMine }: Pick<BracketBye, 'name'> & { isMine: boolean }) => (
  <View style={[styles.card, isMine && styles.mine]}>
    {isMine && <MinePaint />}
    <View style={[styles.row, styles.bye]}>
      <View style={[styles.initial, isMine && styles.mineInitial]}>
        <Text style={[styles.letter, isMine && styles.mineLetter]}>{initialOf(name)}</Text>
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {isMine ? `${name} (você)` : name}
      </Text>
      <Text style={[styles.tag, isMine && styles.mineTag]}>BYE · avanço automático</Text>
    </View>
  </View>
));

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  mine: { borderWidth: 1.5, borderColor: dark.greenBright },
  // Icons are no positioned elements in a browser and would vanish under the paint.
  paint: { ...StyleSheet.absoluteFill, zIndex: -1 },
  sides: { flexDirection: 'row', alignItems: 'center' },
  rows: { flex: 1, minWidth: 0, paddingHorizontal: 12 },
  score: { marginTop: 4, marginRight: 13, marginBottom: 5 },
  row: { height: 34, flexDirection: 'row', alignItems: 'center', gap: 9 },
  bye: { paddingHorizontal: 12 },
  divided: { borderTopWidth: 1, borderTopColor: dark.divider },
  initial: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#26332E',
  },
  outInitial: { backgroundColor: '#1B2422' },
  mineInitial: { backgroundColor: dark.greenBright },
  letter: { color: dark.textQuiet, ...typeset.small, fontWeight: '800' },
  outLetter: { color: QUIET },
  mineLetter: { color: dark.greenInk },
  name: { flex: 1, minWidth: 0, color: dark.text, ...typeset.row, fontWeight: '600' },
  winnerName: { fontWeight: '700' },
  outName: { color: QUIET, fontWeight: '400', textDecorationLine: 'line-through' },
  tag: { color: QUIET, ...typeset.tiny, fontWeight: '600' },
  winner: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  winnerTag: { color: dark.text, fontWeight: '700' },
  mineTag: { color: MINT },
});
