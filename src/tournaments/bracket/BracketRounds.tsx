/*
 * Lays out a whole bracket as one list. The header carries the prize card, the rail, the name of
 * the chosen round and its byes, and the rows carry its matches in groups. The state `shown` ties
 * them together: the rail sets it, and heading, byes and matches are worked out from it. A round
 * that comes down to a single match of two goes to the footer instead, as a table.
 */
import { useCallback, useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { signedInUserId } from '../../store/auth.store';
import { desktopColumn, screenScrollStyle } from '../../theme/layout';
import { groupedListPace, inGroups } from '../../theme/longListPace';
import { StateCard } from '../../theme/StateCard';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { bracketMatches } from './bracketMatches';
import { bracketRounds } from './bracketRounds';
import type { LiveTournamentTable } from '../spectate/liveTables';
import type { TournamentBracketData } from './tournamentBracket';
import { BracketByeCard, BracketMatchCard } from './BracketMatchCard';
import { BracketPrizeCard } from './BracketPrizeCard';
import { BracketRail } from './BracketRail';
import { FinalTable } from './FinalTable';

/**
 * The list puts this between groups, while `group` spaces the matches inside one. Both are 8, so
 * the borders of the groups do not show.
 */
const Gap = () => <View style={styles.gap} />;

interface BracketRoundsProps {
  bracket: TournamentBracketData;
  /**
   * New live tables lead to new matches, but the rounds are not worked out again for them.
   */
  liveTables: readonly LiveTournamentTable[];
}

/** The prize and the rounds, of which one shows its matches. */
export function BracketRounds({ bracket, liveTables }: BracketRoundsProps) {
  const viewerId = signedInUserId();
  const { byes, tournament } = bracket;
  const { current_round: current, id: tournamentId } = tournament;
  // A later round adds a tab, and leaves the player where he reads.
  const [shown, setShown] = useState(current);
  // Sets state while rendering, which React answers by rendering again at once with the new value.
  // The test on 0 ends it after one turn. A screen opened before the start thus jumps to the first
  // round, while a step from 1 to 2 changes nothing.
  if (shown === 0 && current > 0) setShown(current);

  const rounds = useMemo(() => bracketRounds(bracket, viewerId), [bracket, viewerId]);
  const matches = useMemo(
    () => bracketMatches(bracket, shown, liveTables, viewerId),
    [bracket, shown, liveTables, viewerId],
  );
  const advanced = byes.filter(({ round }) => round === shown);
  // Judged by shape and not by the round's name: one match, two seats and no bye.
  const isFinal = matches.length === 1 && matches[0].seats.length === 2 && advanced.length === 0;
  // A final leaves the rows empty, or its match would appear both here and in the footer.
  const groups = useMemo(() => (isFinal ? [] : inGroups(matches)), [isFinal, matches]);
  const watch = useCallback(
    (gameId: string) => openRoute('TournamentSpectate', { tournamentId, gameId }),
    [tournamentId],
  );

  // Rounds count from 1 and the array from 0. Before the start `rounds[current - 1]` is therefore
  // undefined, and the prize card leaves its round line out.
  return (
    <FlatList
      {...groupedListPace}
      data={groups}
      renderItem={({ item: group }) => (
        <View style={styles.group}>
          {group.map((match) => (
            <BracketMatchCard key={match.id} match={match} onWatch={watch} />
          ))}
        </View>
      )}
      ItemSeparatorComponent={Gap}
      ListHeaderComponent={
        <>
          <BracketPrizeCard bracket={bracket} current={rounds[current - 1]} />
          <Gap />
          <BracketRail rounds={rounds} shown={shown} onChoose={setShown} />
          {shown > 0 && (
            <Text accessibilityRole="header" style={styles.heading}>
              {rounds[shown - 1].name}
            </Text>
          )}
          {advanced.map(({ name, userId }) => (
            <View key={userId} style={styles.bye}>
              <BracketByeCard name={name} isMine={userId === viewerId} />
            </View>
          ))}
        </>
      }
      ListEmptyComponent={
        shown > 0 ? null : (
          <StateCard style={styles.early} text="As partidas aparecem aqui quando o torneio começar." />
        )
      }
      ListFooterComponent={isFinal ? <FinalTable match={matches[0]} onWatch={watch} /> : null}
      ListFooterComponentStyle={isFinal && styles.final}
      style={screenScrollStyle}
      contentContainerStyle={[desktopColumn, styles.content]}
    />
  );
}

/**
 * `content` and `final` both grow, so the table of a final can fill the height that the header
 * leaves.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingTop: 12, paddingHorizontal: 12, paddingBottom: 24 },
  gap: { height: 8 },
  group: { gap: 8 },
  heading: { marginTop: 16, marginBottom: 8, color: dark.text, ...typeset.money, fontWeight: '800' },
  bye: { marginBottom: 8 },
  early: { marginTop: 16 },
  final: { flexGrow: 1 },
});
