/*
 * Draws the card at the head of a bracket: the prize on one side, the running round and the mode
 * on the other, and a row for the champion below them. One test steers the look, namely whether a
 * player has final position 1: it picks the painted background, the border colour and the extra
 * row together. The card keeps no state and works all this out from the bracket at every render.
 */
import { Image, StyleSheet, View } from 'react-native';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { modeHistoryLabel } from '../../utils/gameModes';
import type { BracketRound } from './bracketRounds';
import type { TournamentBracketData } from './tournamentBracket';
import { TournamentPrizeDisplayView } from '../parts/TournamentPrizeDisplayView';

/**
 * Both lists have the same length, since a location belongs to the colour at the same index. Here
 * the plain card colour is reached at 0.55.
 */
const NIGHT = { colors: ['#1A2420', dark.card], locations: [0, 0.55] } as const;
const GOLD = { colors: ['#2E250C', '#1A1A12', dark.card], locations: [0, 0.55, 1] } as const;

interface BracketPrizeCardProps {
  bracket: TournamentBracketData;
  /** Undefined before the start. */
  current: BracketRound | undefined;
}

/**
 * A player count of 0, or a missing one, gives way to the length of the player list: 0 with five
 * players listed is handed on as 5. That happens on a copy, so the bracket stays as it was.
 */
export function BracketPrizeCard({ bracket: { players, tournament }, current }: BracketPrizeCardProps) {
  // More than one player may hold position 1, so the names form a list: Ana and Bia become
  // "Campeão: Ana e Bia". While nobody holds it the list is empty and the night look stays.
  const champions = players.filter(({ finalPosition }) => finalPosition === 1).map(({ name }) => name);
  const hasChampion = champions.length > 0;
  return (
    <PaintedSurface {...(hasChampion ? GOLD : NIGHT)} style={[styles.card, hasChampion && styles.won]}>
      <View style={styles.facts}>
        <View style={styles.prize}>
          <TournamentPrizeDisplayView
            isAtStart
            tournament={{ ...tournament, current_players: tournament.current_players || players.length }}
            valueStyle={styles.amount}
          />
        </View>
        <View style={styles.stand}>
          {current && (
            // The name stays in one piece and goes to a line of its own where the room is short.
            <Text style={styles.round}>{`Rodada atual: ${current.name.replaceAll(' ', '\u00a0')}`}</Text>
          )}
          <Text style={styles.mode}>{modeHistoryLabel(tournament.mode)}</Text>
        </View>
      </View>
      {hasChampion && (
        <View style={styles.champion}>
          <Image
            source={require('../../../assets/images/trofeu.png')}
            accessible={false}
            style={styles.trophy}
          />
          <Text numberOfLines={2} style={styles.names}>{`Campeão: ${champions.join(' e ')}`}</Text>
        </View>
      )}
    </PaintedSurface>
  );
}

/**
 * `won` comes after `card` in the style list and replaces nothing but the border colour. `stand`
 * may shrink, so its texts wrap before they push the prize aside.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radius.lg, borderWidth: 1, borderColor: dark.border },
  won: { borderColor: 'rgba(250,204,21,0.36)' },
  facts: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: 10,
    paddingTop: 12,
    paddingHorizontal: 14,
    paddingBottom: 11,
  },
  // Keeps its width, or an amount would break. Words take two lines.
  prize: { maxWidth: '60%' },
  amount: { color: colors.gold, ...typeset.page, letterSpacing: -0.3 },
  stand: { flexShrink: 1, alignItems: 'flex-end' },
  round: { marginBottom: 2, color: dark.text, ...typeset.small, fontWeight: '600', textAlign: 'right' },
  mode: { color: dark.textSecond, ...typeset.small, textAlign: 'right' },
  champion: {
    minHeight: 42,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderTopWidth: 1,
    borderTopColor: 'rgba(250,204,21,0.24)',
  },
  trophy: { width: 22, height: 22, resizeMode: 'contain' },
  names: { flex: 1, minWidth: 0, color: colors.gold, ...typeset.label, fontWeight: '700' },
});
