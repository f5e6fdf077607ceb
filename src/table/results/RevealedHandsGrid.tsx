import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { RevealedHand, RoundBanner } from '../rules/resultTypes';
import { RevealedHandCard } from './RevealedHandCard';
import { minPipHighlightIds, sortHandsForReveal, type RoundViewer } from './roundResultTexts';

interface RevealedHandsGridProps {
  banner: RoundBanner;
  viewer: RoundViewer;
  inOneRow?: boolean;
}

function sideTotal({ blockedResolution }: RoundBanner, team: number, hands: readonly RevealedHand[]) {
  const totals = blockedResolution?.teamTotals;
  return totals ? totals[team] : hands.reduce((sum, { pips }) => sum + pips, 0);
}

/** What everyone still held: a column for each side, or just the players where everyone is for themselves. */
export function RevealedHandsGrid({ banner, viewer, inOneRow }: RevealedHandsGridProps) {
  const { myUserId, myTeam, oppTeam, is4Player, isFfa, isDuo, nameForUser } = viewer;
  const hands = sortHandsForReveal(banner.playerHands ?? [], isFfa ? '' : myUserId);
  const lowest = minPipHighlightIds(banner);

  const cards = (shown: readonly RevealedHand[], perRow: number) => (
    <View style={styles.cards}>
      {shown.map((hand, index) => (
        <View
          key={hand.seat}
          style={[styles.cell, { width: `${100 / (inOneRow ? shown.length : perRow)}%` }]}
        >
          <RevealedHandCard
            hand={hand}
            name={isFfa && hand.userId === myUserId ? 'VOCÊ' : nameForUser(hand.userId).toUpperCase()}
            handName={isDuo ? `MÃO ${index + 1}` : undefined}
            isLowest={!isDuo && lowest.has(hand.userId)}
          />
        </View>
      ))}
    </View>
  );
  if (isFfa) return cards(hands, 2);

  const sides = [
    { team: myTeam, title: is4Player ? 'SEU TIME' : 'VOCÊ', color: dark.greenBright },
    { team: oppTeam, title: 'ADVERSÁRIO', color: colors.error },
  ].map((side) => {
    const own = hands.filter(({ team }) => team === side.team);
    return { ...side, hands: own, total: isDuo ? sideTotal(banner, side.team, own) : undefined };
  });
  const totals = sides.flatMap(({ total }) => total ?? []);

  return (
    <View style={styles.sides}>
      {sides.map(({ team, title, color, total, ...side }) => (
        <View key={team} style={styles.side}>
          <Text style={[styles.title, { color }]}>{title}</Text>
          {totals.length === 2 && (
            <Text style={[styles.total, totals.some((other) => other > total!) && styles.lower]}>
              Soma {total}
            </Text>
          )}
          {cards(side.hands, 1)}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -6, marginTop: 18, rowGap: 20 },
  cell: { paddingHorizontal: 6 },
  sides: { flexDirection: 'row', gap: 12, marginTop: 8 },
  side: { flex: 1 },
  title: { ...typeset.tiny, fontWeight: '700', letterSpacing: 0.5, textAlign: 'center' },
  total: {
    color: dark.textSecond,
    ...typeset.row,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  lower: { color: dark.greenBright },
});
