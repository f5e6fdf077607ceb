import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FeaturedHeading } from '../../lobby/FeaturedPlace';
import { LIST_GAP, LIST_SIDE, useLobbyColumn } from '../../lobby/useLobbyColumn';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { CardPressable } from '../../theme/CardPressable';
import { hasMouse } from '../../theme/hasMouse';
import { IconChevronRight } from '../../theme/icons';
import { FadeIn } from '../../theme/motion/FadeIn';
import { dark } from '../../theme/tokens';

/** Has room for two lines more than the shortest card: the tables below stand still whatever is recommended. */
const CLOSED_H = 149;

/** The next one begins where the list leaves its side free, which shows that there is one. */
function cardWidth(count: number, { width, isWide }: ReturnType<typeof useLobbyColumn>): number {
  const beside = isWide ? 2 : 1;
  return count > beside ? width / beside - LIST_GAP : (width + LIST_GAP) / count - LIST_GAP;
}

interface FeaturedRowProps {
  shown: readonly TournamentRecord[];
  openId: string | null;
  renderCard: (tournament: TournamentRecord) => ReactNode;
}

/** Several take the height of one: they come and go, and no table below may move. */
export function FeaturedRow({ shown, openId, renderCard }: FeaturedRowProps) {
  const column = useLobbyColumn();
  const width = cardWidth(shown.length, column);
  const step = width + LIST_GAP;
  const row = useRef<ScrollView>(null);
  const left = useRef(0);
  const showOpenCard = useEffectEvent(() =>
    row.current?.scrollTo({ x: shown.findIndex(({ id }) => id === openId) * step }),
  );
  useEffect(() => {
    if (openId !== null) showOpenCard();
  }, [openId]);
  const showNext = () => {
    const isAtEnd = left.current + column.width >= shown.length * step - LIST_GAP - 1;
    row.current?.scrollTo({ x: isAtEnd ? 0 : left.current + step });
  };
  const isLonger = shown.length * step - LIST_GAP > column.width;
  return (
    <View style={styles.section}>
      <FeaturedHeading />
      {hasMouse && isLonger && (
        <CardPressable clicks accessibilityLabel="Mais torneios" style={styles.next} onPress={showNext}>
          <IconChevronRight size={20} color={dark.text} />
        </CardPressable>
      )}
      <FadeIn>
        <ScrollView
          ref={row}
          horizontal
          showsHorizontalScrollIndicator={false}
          snapToInterval={step}
          decelerationRate="fast"
          disableIntervalMomentum
          scrollEventThrottle={100}
          onScroll={({ nativeEvent }) => (left.current = nativeEvent.contentOffset.x)}
          style={styles.row}
          contentContainerStyle={styles.cards}
        >
          {shown.map((tournament) => (
            <View key={tournament.id} style={[styles.card, { width }]}>
              {renderCard(tournament)}
            </View>
          ))}
        </ScrollView>
      </FadeIn>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  next: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // From edge to edge, whatever the list leaves free at its sides.
  row: { flexGrow: 0, marginHorizontal: -LIST_SIDE },
  cards: { alignItems: 'flex-start', gap: LIST_GAP, paddingHorizontal: LIST_SIDE },
  card: { minHeight: CLOSED_H },
});
