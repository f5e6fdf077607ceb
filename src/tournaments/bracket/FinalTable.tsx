/*
 * Draws a match of two as a felt table, with the first seat above, the second below and the score
 * or a trophy between them. Each seat becomes a circle with an initial over a plate with name and
 * tags. The status line at the foot gets the same match and takes care of the wording and the way
 * to watch.
 */
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { BracketMatch, BracketSeat } from './bracketMatches';
import { initialOf, WinnerTag } from './BracketMatchCard';
import { MatchStatusLine } from './MatchStatusLine';
import { ScoreTile } from '../parts/ScoreTile';

/**
 * The bundler resolves `require` for images ahead of time, so the path has to be a literal string.
 */
const FELT: ImageSourcePropType = require('../../../assets/images/table-felt.jpg');
const TROPHY: ImageSourcePropType = require('../../../assets/images/trofeu.png');

/**
 * The order of the styles settles which state wins: out, then winner, then the viewer's own seat.
 * `mineInitial` sets nothing but the background, so a viewer who won has a green circle that keeps
 * the gold border. The name is struck through for a seat that is out, even if it won this match.
 */
const Finalist = ({ seat }: { seat: BracketSeat }) => {
  // A tag serves as its own key, so it must not occur twice in one seat. The winner's tag is
  // compared by its text: if that text changes where the tags are made, it has to change here too.
  const { isMine, isOut, isWinner, name, tags } = seat;
  return (
    <View style={styles.finalist}>
      <View
        style={[
          styles.initial,
          isOut && styles.outInitial,
          isWinner && styles.winnerInitial,
          isMine && styles.mineInitial,
        ]}
      >
        <Text
          style={[
            styles.letter,
            isOut && styles.outLetter,
            isWinner && styles.winnerLetter,
            isMine && styles.mineLetter,
          ]}
        >
          {initialOf(name)}
        </Text>
      </View>
      <View style={styles.plate}>
        <Text numberOfLines={1} style={[styles.name, isOut && styles.outName]}>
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
    </View>
  );
};

interface FinalTableProps {
  /**
   * Needs two seats, as both are read by index; `BracketRounds` draws this table only for such a
   * match. While the match runs, `scores` is a pair and the tile is shown, even if both points are
   * still null. Before and after, it is null and the trophy takes the place.
   */
  match: BracketMatch;
  /**
   * Passed on untouched to the status line, which calls it with the id of the match.
   */
  onWatch: (gameId: string) => void;
}

/** The last match is drawn as the table that it is played at. */
export const FinalTable = ({ match, onWatch }: FinalTableProps) => (
  <View style={[styles.table, match.isMine && styles.mine]}>
    <Image source={FELT} accessible={false} style={styles.felt} />
    <View style={styles.sides}>
      <Finalist seat={match.seats[0]} />
      {match.scores ? (
        <ScoreTile isLarge scores={match.scores} accessibilityLabel={match.scoreLine} />
      ) : (
        <Image source={TROPHY} accessible={false} style={styles.trophy} />
      )}
      <Finalist seat={match.seats[1]} />
    </View>
    <MatchStatusLine isLarge match={match} onWatch={onWatch} />
  </View>
);

/**
 * The felt lies outside the layout and is drawn first, so the seats and the status line appear
 * over it. `overflow` cuts its corners to the radius of the table.
 */
const styles = StyleSheet.create({
  table: {
    flex: 1,
    minHeight: 340,
    overflow: 'hidden',
    borderRadius: 16,
    borderWidth: 2,
    borderColor: 'rgba(255,236,190,0.16)',
  },
  mine: { borderColor: dark.greenBright },
  felt: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  sides: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingVertical: 18,
    paddingHorizontal: 10,
  },
  finalist: { maxWidth: '100%', alignItems: 'center', gap: 4 },
  initial: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    borderWidth: 2,
    borderColor: 'rgba(255,255,255,0.28)',
    backgroundColor: '#26332E',
  },
  outInitial: { borderColor: 'rgba(255,255,255,0.16)', backgroundColor: '#17211D' },
  winnerInitial: { borderWidth: 3, borderColor: '#EABB39', backgroundColor: '#3B2E0A' },
  mineInitial: { backgroundColor: dark.greenBright },
  letter: { color: dark.textQuiet, ...typeset.page },
  outLetter: { color: '#A9BDB1' },
  winnerLetter: { color: '#FFE9A0' },
  mineLetter: { color: dark.greenInk },
  plate: {
    minWidth: 120,
    maxWidth: '100%',
    alignItems: 'center',
    paddingTop: 5,
    paddingHorizontal: 14,
    paddingBottom: 6,
    borderRadius: 12,
    backgroundColor: 'rgba(2,14,8,0.72)',
  },
  name: { color: dark.text, ...typeset.money, fontWeight: '700' },
  outName: { color: '#B9C9BF', fontWeight: '400', textDecorationLine: 'line-through' },
  tag: { color: dark.textSecond, ...typeset.small, fontWeight: '600' },
  trophy: { width: 84, height: 84, resizeMode: 'contain' },
});
