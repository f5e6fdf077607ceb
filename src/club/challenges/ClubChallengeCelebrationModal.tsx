/*
 * Shows one club reward at a time in a blurred modal, with its prize, its texts and the buttons to
 * equip it or go on. The item decides everything: null hides the modal, and an item with a new id
 * mounts a fresh card. The card measures the window, picks one of three text limits from it, and
 * places the same prize either beside the texts or among them. It holds no queue itself; the
 * buttons call back to the owner, who changes the item and the count of those that wait.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { EdgePressable } from '../../theme/EdgePressable';
import { Glow } from '../../theme/Glow';
import { FadeIn } from '../../theme/motion/FadeIn';
import { useReducedMotion } from '../../theme/motion/reducedMotion';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { GrowingTexts, MAX_TEXT_GROWTH, Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import type { ClubChallengeCelebration } from '../clubChallengeRecord';
import { copyFor, litSeals } from './celebrationCopy';
import { celebrationPalette, CHALLENGE_COLORS } from './challengeColors';
import { canEquip } from './challengeRules';
import { rewardHeadline } from './challengeTexts';
import { joinLastWords } from '../../utils/joinLastWords';
import { CelebrationConfetti } from './CelebrationConfetti';
import { CelebrationStage } from './CelebrationStage';
import { Spark } from './Spark';

const { yellow } = CHALLENGE_COLORS;

/** The most by which texts grow in small windows, so that all of them show. */
const SMALL_GROWTH = 1.2;
/**
 * Stricter than the limit for small windows, since a low window leaves the least height for the
 * texts.
 */
const LYING_GROWTH = 1.1;

interface CelebrationProps {
  item: ClubChallengeCelebration;
  /** How many wait after this one. */
  remaining: number;
  /**
   * Also runs when the modal is asked to close, so dismissing it counts the same as pressing the
   * button to go on.
   */
  onContinue: () => void;
  /**
   * Its promise is what keeps the main button busy. Nothing in the card moves on once it settles:
   * the card stays until the owner passes another item or null.
   */
  onEquip: () => Promise<void>;
}

const MAIN_FACE = { colors: ['#B6FFD3', '#5FE3A1'], edge: '#1F7A52', edgeBelow: 3 } as const;

/**
 * Made once in the card and spread onto its texts, so that they share one limit of growth.
 */
interface Growth {
  maxFontSizeMultiplier: number;
}

interface MainButtonProps extends Growth {
  title: string;
  busy?: boolean;
  onPress: () => void;
}

/**
 * The rest props hold what belongs to the text alone, so a prop added to Growth reaches the Text
 * and not the pressable. While busy, the button is disabled and takes no second press.
 */
const MainButton = ({ title, busy, onPress, ...growth }: MainButtonProps) => (
  <EdgePressable face={MAIN_FACE} disabled={busy} style={styles.main} onPress={onPress}>
    <Text {...growth} style={styles.mainText}>
      {title}
    </Text>
  </EdgePressable>
);

const Kicker = ({ children, ...growth }: Growth & { children: string }) => (
  <View style={styles.kickerRow}>
    <Spark size={14} color={yellow} />
    <Text {...growth} style={styles.kicker}>
      {children}
    </Text>
    <Spark size={14} color={yellow} />
  </View>
);

/**
 * Places count from 0, so lit = 3 of total = 7 colours places 0, 1 and 2. The row is read out as
 * one element with the label, since the bars say nothing by themselves.
 */
const Seals = ({ lit, total }: { lit: number; total: number }) => (
  <View accessible accessibilityLabel={`${lit} de ${total} selos`} style={styles.seals}>
    {Array.from({ length: total }, (_, place) => (
      <View key={place} style={[styles.seal, place < lit && styles.litSeal]} />
    ))}
  </View>
);

function Card({ item, onContinue, onEquip, remaining }: CelebrationProps) {
  const { width, height } = useWindowDimensions();
  const { bottom, top } = useSafeAreaInsets();
  const moves = !useReducedMotion();
  const equipping = useSingleRequest();
  const isLow = useIsLowWindow();
  // Either side is enough: 340 x 800 is small for its width, 400 x 600 for its height. A phone on
  // its side is usually below 640 in height, so small and low often hold together.
  const isSmall = width < 360 || height < 640;
  const { reward, totalDays } = item;
  // Rewards without an item, such as coins, pass undefined as the rarity here.
  const { from, ring, to } = celebrationPalette(reward.item?.rarity);
  const { kicker, sub, title } = copyFor(item);
  // Null means that this celebration has no seals to show, which is not the same as 0, where the
  // row appears with none lit.
  const lit = litSeals(item);
  // Low is asked before small because a low window tends to be both. At 800 x 360, if it counts as
  // low, the limit is 1.1 and not 1.2.
  const growth = { maxFontSizeMultiplier: isLow ? LYING_GROWTH : isSmall ? SMALL_GROWTH : MAX_TEXT_GROWTH };
  // Becomes false or an empty value for anything but a cosmetic with an item, and React then draws
  // nothing in its place.
  const name = reward.kind === 'COSMETIC' && reward.item && (
    <Text {...growth} numberOfLines={1} style={styles.name}>
      {reward.item.name}
    </Text>
  );
  // Built once and placed in one of two spots: in the side column of a low window, or inside the
  // scrolled texts otherwise. The name goes with the prize in a low window, but comes after the
  // reward pill in the others, so the two conditions on isLow must stay opposite or it would show
  // twice.
  const prize = (
    <>
      <CelebrationStage reward={reward} ringColor={ring} isSmall={isSmall} moves={moves} />
      {lit !== null && totalDays && <Seals lit={lit} total={totalDays} />}
      {isLow && name}
    </>
  );
  // The height limit keeps the card inside the safe area with 32 to spare: 700 high with insets of
  // 47 and 34 leaves 587. It never falls below 300, so a window of 320 without insets gets 300 and
  // not 288. Later styles win, hence low comes after small wherever both may apply.
  return (
    <PaintedSurface
      colors={[from, to]}
      end={{ x: 1, y: 1 }}
      style={[
        styles.card,
        { maxHeight: Math.max(300, height - top - bottom - 32) },
        isSmall && styles.smallCard,
        isLow && styles.lyingCard,
      ]}
    >
      <Glow color={ring} size={340} strength={0.42} style={styles.glow} />
      {moves && <CelebrationConfetti />}
      {isLow && <View style={styles.side}>{prize}</View>}
      <View style={[styles.column, isLow && styles.lyingColumn]}>
        <ScrollView style={styles.texts} contentContainerStyle={styles.content}>
          <Kicker {...growth}>{kicker}</Kicker>
          {/* It is large as it is. */}
          <GrowingTexts value={false}>
            <DialogTitle style={[styles.title, isSmall && styles.smallTitle, isLow && styles.lyingTitle]}>
              {title}
            </DialogTitle>
          </GrowingTexts>
          <Text {...growth} style={styles.sub}>
            {joinLastWords(sub)}
          </Text>
          {!isLow && prize}
          <View style={[styles.rewardPill, isSmall && styles.smallPill, isLow && styles.lowPill]}>
            <Text {...growth} style={[styles.reward, isLow && styles.lowReward]}>
              {rewardHeadline(reward)}
            </Text>
          </View>
          {!isLow && name}
        </ScrollView>
        <View style={isLow && styles.buttonsInRow}>
          {canEquip(item) ? (
            <>
              <MainButton
                {...growth}
                title={equipping.isBusy ? 'Equipando…' : 'Equipar agora'}
                busy={equipping.isBusy}
                onPress={() => void equipping.run(onEquip)}
              />
              <EdgePressable style={[styles.second, isLow && styles.secondInRow]} onPress={onContinue}>
                <Text {...growth} style={styles.secondText}>
                  {remaining > 0 ? 'Próximo' : 'Continuar'}
                </Text>
              </EdgePressable>
            </>
          ) : (
            <MainButton
              {...growth}
              title={remaining > 0 ? `Próximo (${remaining})` : 'Continuar'}
              onPress={onContinue}
            />
          )}
        </View>
      </View>
    </PaintedSurface>
  );
}

/** One reward of the club, over whatever screen is open. Null closes it. */
export const ClubChallengeCelebrationModal = ({
  item,
  ...celebration
}: Omit<CelebrationProps, 'item'> & { item: ClubChallengeCelebration | null }) => (
  <BlurModal visible={item !== null} intensity={20} onRequestClose={celebration.onContinue}>
    <GrowingTexts value>
      <View style={styles.layer}>
        {item && (
          <FadeIn key={item.id} style={styles.entrance}>
            <Card item={item} {...celebration} />
          </FadeIn>
        )}
      </View>
    </GrowingTexts>
  </BlurModal>
);

/**
 * The column may shrink while the texts don't grow, so long texts scroll and the buttons keep
 * their place under them. In a low window the buttons run in row-reverse: the main one comes first
 * in the code, yet stands at the right.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 18 },
  entrance: { width: '100%', alignItems: 'center' },
  card: {
    width: '100%',
    maxWidth: 360,
    paddingTop: 22,
    paddingHorizontal: 20,
    paddingBottom: 18,
    borderRadius: 26,
    borderWidth: 2,
    borderColor: 'rgba(255,220,101,0.7)',
  },
  glow: { position: 'absolute', top: 60, alignSelf: 'center' },
  smallCard: { paddingTop: 16, paddingBottom: 12 },
  // On a phone that lies, the prize stands beside what is said of it.
  lyingCard: { maxWidth: 620, flexDirection: 'row', gap: 20 },
  side: { alignItems: 'center', justifyContent: 'center' },
  column: { flexShrink: 1 },
  lyingColumn: { flex: 1, justifyContent: 'center' },
  // The buttons below always show.
  texts: { flexGrow: 0 },
  content: { alignItems: 'center' },
  kickerRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  kicker: { color: yellow, ...typeset.small, fontWeight: '800', letterSpacing: 1.6 },
  title: {
    marginTop: 8,
    color: colors.textPrimary,
    fontSize: 30,
    lineHeight: 34,
    fontWeight: '800',
    letterSpacing: -0.3,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  smallTitle: { fontSize: 24, lineHeight: 28 },
  lyingTitle: typeset.title,
  sub: { marginTop: 6, color: 'rgba(255,255,255,0.88)', ...typeset.text, textAlign: 'center' },
  seals: { flexDirection: 'row', gap: 5, marginBottom: 12 },
  seal: { width: 22, height: 7, borderRadius: 3, backgroundColor: 'rgba(255,255,255,0.22)' },
  litSeal: { backgroundColor: yellow },
  rewardPill: {
    maxWidth: '100%',
    minHeight: 38,
    paddingVertical: 8,
    paddingHorizontal: 18,
    borderRadius: 19,
    backgroundColor: 'rgba(4,16,18,0.82)',
  },
  smallPill: { paddingHorizontal: 12 },
  lowPill: { marginTop: 10 },
  reward: { color: colors.textPrimary, ...typeset.money, fontWeight: '800', textAlign: 'center' },
  // On one line.
  lowReward: typeset.hint,
  name: { marginTop: 7, color: 'rgba(255,255,255,0.88)', ...typeset.row, fontWeight: '600' },
  buttonsInRow: { flexDirection: 'row-reverse', gap: 8 },
  main: {
    flexGrow: 1,
    height: 48,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 18,
    marginBottom: 3,
    borderRadius: 12,
  },
  mainText: {
    color: '#06281B',
    ...typeset.label,
    fontWeight: '800',
    letterSpacing: 0.4,
    textTransform: 'uppercase',
  },
  second: {
    height: 44,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: -8,
  },
  secondInRow: { alignSelf: 'flex-end', marginBottom: 5, paddingHorizontal: 12 },
  secondText: { color: 'rgba(255,255,255,0.88)', ...typeset.label, fontWeight: '600' },
});
