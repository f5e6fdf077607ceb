import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { FeltBand } from '../../theme/FeltBand';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text } from '../../theme/Text';
import { colors, dark, groundShadow, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { celebrationModalContent, type PendingCelebration } from './celebrations';
import { AchievementEmblem } from './AchievementEmblem';
import { CelebrationDots } from './CelebrationDots';

const COMPACT_WINDOW_WIDTH = 380;

/** The tile is set down on the table's cloth. */
function LaidEmblem({ id }: { id: string }) {
  const isCompact = useWindowDimensions().width < COMPACT_WINDOW_WIDTH;
  const size = useIsLowWindow() ? 56 : isCompact ? 72 : 92;
  return (
    <FadeIn rises>
      <View style={styles.shadow} />
      <AchievementEmblem id={id} unlocked size={size} />
    </FadeIn>
  );
}

interface AchievementCelebrationModalProps {
  /** Without any it closes. */
  items: readonly PendingCelebration[];
  /** Each ends when the server knows that the player has seen them. */
  onContinue: () => Promise<void>;
  onView: () => Promise<void>;
}

function Celebration({ items, onContinue, onView }: AchievementCelebrationModalProps) {
  const continuing = useSingleRequest();
  const viewing = useSingleRequest();
  const { heading, visibleLines, overflowSummary } = celebrationModalContent(items);
  const isFull = overflowSummary !== null;
  const isLow = useIsLowWindow();
  return (
    <DialogCard
      title={heading}
      isCentred
      main={{
        title: 'Ver conquistas',
        loading: viewing.isBusy,
        onPress: () => void viewing.run(onView),
      }}
      second={{
        title: 'Continuar jogando',
        loading: continuing.isBusy,
        onPress: () => void continuing.run(onContinue),
      }}
      style={[styles.card, isLow && styles.lyingCard]}
    >
      <FeltBand style={[styles.felt, isFull && styles.lowFelt, isLow && styles.lowestFelt]}>
        <LaidEmblem id={items[0]?.key ?? ''} />
      </FeltBand>
      <View style={[styles.lines, isLow && styles.lyingLines]}>
        {visibleLines.map(({ title, reward, hasCoins }, index) => (
          <View key={index}>
            <Text style={[styles.title, isFull && styles.smallTitle]}>{title}</Text>
            <Text style={[styles.reward, isFull && styles.smallReward, !hasCoins && styles.noReward]}>
              {reward}
            </Text>
          </View>
        ))}
        {isFull && <Text style={styles.overflow}>{overflowSummary}</Text>}
      </View>
    </DialogCard>
  );
}

/** Shows what the player has just reached, over whatever screen is open. */
export const AchievementCelebrationModal = (props: AchievementCelebrationModalProps) => (
  <BlurModal visible={props.items.length > 0} intensity={12} onRequestClose={() => void props.onContinue()}>
    <CelebrationDots />
    <Celebration {...props} />
  </BlurModal>
);

const styles = StyleSheet.create({
  card: { maxWidth: 380, borderColor: 'rgba(217,174,85,0.5)' },
  // Title and buttons keep to one line, also in large letters.
  lyingCard: { maxWidth: 480 },
  felt: {
    height: 108,
    marginTop: -2,
    marginHorizontal: -20,
    borderTopWidth: 1,
    borderTopColor: 'rgba(255,236,190,0.16)',
  },
  lowFelt: { height: 96, marginTop: -4 },
  // On a phone that lies, what was reached is to be read at first sight.
  lowestFelt: { height: 68, marginTop: -10 },
  // Behind the drawn tile, which leaves a part of its picture free.
  shadow: {
    position: 'absolute',
    left: '13%',
    top: '6%',
    width: '77%',
    height: '91%',
    borderRadius: 13,
    backgroundColor: ivory.edge,
    boxShadow: groundShadow,
  },
  lines: { gap: 10, marginTop: 16 },
  lyingLines: { marginTop: 10 },
  title: { color: dark.text, ...typeset.money, fontWeight: '800', textAlign: 'center' },
  smallTitle: typeset.label,
  reward: { color: colors.gold, ...typeset.row, fontWeight: '600', textAlign: 'center' },
  smallReward: typeset.hint,
  noReward: { color: dark.textSecond },
  overflow: { color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
});
