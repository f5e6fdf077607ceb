/*
 * Draws the card of a finished tournament from a WallChampionCard and keeps no state of its own.
 * From top to bottom come the heading, the tournament's name, the champions, the prize if there is
 * one, the facts and the link to the bracket. The heading turns plural with more than one
 * champion. Champions are keyed by userId and facts by kind, so a kind may stand in the list once.
 * The link passes returnToMural along with the tournament's id, so the bracket screen can know
 * where the player came from.
 */
import Gift from 'lucide-react-native/icons/gift';
import Layers from 'lucide-react-native/icons/layers';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { EdgePressable } from '../../theme/EdgePressable';
import { Gradient } from '../../theme/Gradient';
import { Icon, IconChevronRight, IconSwords, IconTrophy, IconUsers, type NamedIcon } from '../../theme/icons';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { WallChampionCard } from './championCard';

/**
 * Corners are given as shares of the painted box, from 0 to 1, so the gradient of the small round
 * ring and that of the wide prize both run along their own diagonal.
 */
const TOP_LEFT = { x: 0, y: 0 };
const BOTTOM_RIGHT = { x: 1, y: 1 };

/**
 * The Record asks for an icon for every kind that championCard names: a kind added there does not
 * compile here until it has one.
 */
const FACT_ICONS: Record<WallChampionCard['facts'][number]['kind'], NamedIcon> = {
  players: IconUsers,
  rounds: Layers,
  final: IconSwords,
};

/** Beside the texts, at either edge. */
const CONFETTI = [
  { left: 14, top: 20, turn: -24 },
  { left: 9, top: 92, turn: 18, isGold: true },
  { left: 14, top: 156, turn: 40 },
  { right: 12, top: 26, turn: 30, isGold: true },
  { right: 9, top: 102, turn: -18 },
  { right: 15, top: 150, turn: 12, isGold: true },
];

/**
 * Takes isGold and turn out of an entry and uses what is left as its position. The entry with left
 * 9, top 92 and turn 18 becomes a gold scrap, 9 from the left edge and rotated by 18deg. The turn
 * is also the key, so no two entries may share one. The layer comes first in the card, which puts
 * the texts over it, and it takes no touches and is hidden from screen readers.
 */
const Confetti = () => (
  <View aria-hidden style={styles.confetti}>
    {CONFETTI.map(({ isGold, turn, ...place }) => (
      <View
        key={turn}
        style={[styles.scrap, isGold && styles.goldScrap, place, { transform: [{ rotate: `${turn}deg` }] }]}
      />
    ))}
  </View>
);

/**
 * The ring is the gradient itself: an avatar of 60 centred in a circle of 68 leaves 4 of it
 * visible on each side. The medal is placed against the ring and reaches 5 past its right and 3
 * past its bottom, so clipping the ring would cut it. A long name ends within the 92 of its column
 * and does not push the other champion aside.
 */
const Champion = ({ avatar, name }: WallChampionCard['champions'][number]) => (
  <View style={styles.champion}>
    <Gradient
      colors={['#FFF3B0', '#EABB39', '#956009']}
      start={TOP_LEFT}
      end={BOTTOM_RIGHT}
      style={styles.ring}
    >
      <AvatarAppearance
        fitContainer
        size={60}
        composedUrl={avatar}
        accessibilityLabel={`Avatar de ${name}`}
      />
      <View style={styles.medal}>
        <IconTrophy size={13} color={colors.gold} strokeWidth={2.5} />
      </View>
    </Gradient>
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
  </View>
);

/** On the wall: who has won a tournament, and the way to its bracket. */
export const TournamentChampionWallCard = ({
  champions,
  facts,
  prize,
  tournamentId,
  tournamentName,
}: WallChampionCard) => (
  <PaintedSurface
    colors={['#4A3A10', '#22301A', '#0C2A1A']}
    locations={[0, 0.48, 1]}
    end={BOTTOM_RIGHT}
    style={styles.card}
  >
    <Confetti />
    <View style={styles.kicker}>
      <IconTrophy size={14} color={colors.gold} strokeWidth={2.4} />
      <Text style={styles.kickerText}>
        {champions.length > 1 ? 'CAMPEÕES DO TORNEIO' : 'CAMPEÃO DO TORNEIO'}
      </Text>
    </View>
    <Text numberOfLines={2} style={styles.title}>
      {tournamentName}
    </Text>
    <View style={styles.champions}>
      {champions.map((champion) => (
        <Champion key={champion.userId} {...champion} />
      ))}
    </View>
    {prize && (
      <Gradient
        colors={['#FFE98A', '#FACC15', '#DCA21C']}
        start={TOP_LEFT}
        end={BOTTOM_RIGHT}
        style={styles.prize}
      >
        <Icon icon={Gift} size={17} color="#2A1D00" strokeWidth={2.3} />
        <Text style={styles.prizeText}>{prize}</Text>
      </Gradient>
    )}
    <View style={styles.facts}>
      {facts.map(({ kind, text }) => (
        <View key={kind} style={styles.fact}>
          <Icon icon={FACT_ICONS[kind]} size={13} color="#D8CFA8" strokeWidth={2.2} />
          <Text numberOfLines={1} style={styles.factText}>
            {text}
          </Text>
        </View>
      ))}
    </View>
    <EdgePressable
      clicks
      style={styles.link}
      onPress={() => openRoute('TournamentBracket', { tournamentId, returnToMural: true })}
    >
      <Text style={styles.linkText}>Ver chave do torneio</Text>
      <IconChevronRight size={16} color={ivory.link} strokeWidth={2.4} />
    </EdgePressable>
  </PaintedSurface>
);

/**
 * Round ends come from a radius of half the height: 13 for the kicker's 26, 12 for a fact's 24, 34
 * for the ring's 68. Change both together. The prize has a minHeight in place of a height, because
 * its text may shrink and wrap to more lines. Where a style spreads a typeset, the weight stands
 * after it, so that the card's own weight wins over one from the typeset.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    marginTop: 10,
    paddingTop: 14,
    paddingHorizontal: 14,
    paddingBottom: 4,
    borderRadius: radius.lg,
    borderWidth: 1.5,
    borderColor: '#C99B34',
  },
  confetti: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  scrap: {
    position: 'absolute',
    width: 7,
    height: 12,
    borderRadius: 2,
    backgroundColor: '#F3E9D0',
    opacity: 0.62,
  },
  goldScrap: { backgroundColor: '#EABB39' },
  kicker: {
    height: 26,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 9,
    paddingRight: 12,
    borderRadius: 13,
    borderWidth: 1,
    borderColor: 'rgba(250,204,21,0.5)',
    backgroundColor: 'rgba(0,0,0,0.34)',
  },
  kickerText: { color: colors.gold, ...typeset.tiny, fontWeight: '800', letterSpacing: 0.5 },
  title: { marginTop: 8, color: dark.text, ...typeset.title, textAlign: 'center' },
  champions: { flexDirection: 'row', gap: 28, marginTop: 12 },
  champion: { width: 92, alignItems: 'center' },
  ring: {
    width: 68,
    height: 68,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 6,
    borderRadius: 34,
  },
  medal: {
    position: 'absolute',
    right: -5,
    bottom: -3,
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    borderWidth: 2,
    borderColor: '#EABB39',
    backgroundColor: '#241B06',
  },
  name: { maxWidth: '100%', color: dark.text, ...typeset.label, fontWeight: '700' },
  prize: {
    minHeight: 36,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 12,
    paddingVertical: 6,
    paddingLeft: 12,
    paddingRight: 16,
    borderRadius: 18,
  },
  prizeText: {
    flexShrink: 1,
    color: '#2A1D00',
    ...typeset.money,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
  facts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6, marginTop: 12 },
  fact: {
    height: 24,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingLeft: 8,
    paddingRight: 10,
    borderRadius: 12,
    backgroundColor: 'rgba(0,0,0,0.34)',
  },
  factText: {
    flexShrink: 1,
    color: '#F1EDE0',
    ...typeset.small,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
  link: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginTop: 6,
    paddingHorizontal: 12,
  },
  linkText: { color: ivory.link, ...typeset.row, fontWeight: '700' },
});
