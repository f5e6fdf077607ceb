import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { PaintedChoice } from '../../theme/fields/PaintedChoice';
import { Icon, IconUser, IconUsers } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatPrice } from '../../utils/formatBrl';
import type { GameMode } from '../../utils/gameModes';
import { challengeModeLabel, challengeStakeLabel, type ChatChallengeConfig } from './chatChallenges';

interface ChoiceProps<Value> {
  options: readonly Value[];
  chosen: Value;
  disabled: boolean;
  onChoose: (value: Value) => void;
}

const Modes = ({ options, chosen, disabled, onChoose }: ChoiceProps<GameMode>) => (
  <View accessibilityRole="radiogroup" accessibilityLabel="Modo" style={styles.modes}>
    {options.map((mode) => {
      const isChosen = mode === chosen;
      const color = isChosen ? colors.textPrimary : dark.textQuiet;
      return (
        <PaintedChoice
          key={mode}
          role="radio"
          selected={isChosen}
          disabled={disabled}
          onPress={() => onChoose(mode)}
        >
          <Icon
            icon={mode === 'DOUBLES_SOLO' ? IconUsers : IconUser}
            size={16}
            strokeWidth={2.3}
            color={color}
          />
          <Text style={[styles.mode, { color }]}>{challengeModeLabel(mode)}</Text>
        </PaintedChoice>
      );
    })}
  </View>
);

const CHOSEN_STAKE = { colors: ivory.chosen, edge: ivory.edge, edgeRight: 1, edgeBelow: 2 };

const Stakes = ({ options, chosen, disabled, onChoose }: ChoiceProps<number>) => (
  <View accessibilityRole="radiogroup" accessibilityLabel="Valor" style={styles.stakes}>
    {options.map((stake) => {
      const isChosen = stake === chosen;
      return (
        <View key={stake} style={styles.place}>
          <EdgePressable
            accessibilityRole="radio"
            aria-checked={isChosen}
            clicks
            disabled={disabled}
            face={isChosen ? CHOSEN_STAKE : undefined}
            style={[styles.stake, isChosen && styles.chosenStake]}
            onPress={() => onChoose(stake)}
          >
            <Text style={[styles.amount, isChosen && styles.chosenAmount]}>{formatPrice(stake)}</Text>
          </EdgePressable>
        </View>
      );
    })}
  </View>
);

interface ChallengeTermsProps {
  config: ChatChallengeConfig;
  mode: GameMode;
  stake: number;
  disabled: boolean;
  onMode: (mode: GameMode) => void;
  onStake: (stake: number) => void;
}

/** What a challenge is about. */
export const ChallengeTerms = ({ config, mode, stake, disabled, onMode, onStake }: ChallengeTermsProps) => (
  <>
    <Text style={styles.label}>Modo</Text>
    <Modes options={config.modes} chosen={mode} disabled={disabled} onChoose={onMode} />
    <Text style={[styles.label, styles.nextLabel]}>Valor</Text>
    <Stakes options={config.bets} chosen={stake} disabled={disabled} onChoose={onStake} />
    <Text style={styles.terms}>{challengeStakeLabel(stake, config.prizes[String(stake)] ?? 0)}</Text>
    {stake > 0 && (
      <Text style={styles.note}>
        Nada é cobrado agora. A entrada só sai do saldo quando os dois confirmarem e a partida começar.
      </Text>
    )}
    <Text style={styles.note}>
      {`O convite expira em ${Math.round(config.ttlSec / 60)} min se não for respondido.`}
    </Text>
  </>
);

const GAP = 8;

const styles = StyleSheet.create({
  label: { color: dark.textSecond, ...typeset.hint, fontWeight: '600', marginBottom: 7 },
  nextLabel: { marginTop: 16 },
  modes: { flexDirection: 'row', gap: GAP },
  mode: { ...typeset.row, fontWeight: '700' },
  stakes: { flexDirection: 'row', flexWrap: 'wrap', margin: -GAP / 2 },
  // Large letters take more.
  place: { minWidth: '33.33%', padding: GAP / 2 },
  stake: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
    backgroundColor: dark.bgElev,
  },
  // Its edge stands on the line of the others.
  chosenStake: { height: 42, marginBottom: 2, borderWidth: 0, backgroundColor: 'transparent' },
  amount: { color: dark.textQuiet, ...typeset.label, fontWeight: '600', fontVariant: ['tabular-nums'] },
  chosenAmount: { color: ivory.ink, fontWeight: '800' },
  terms: {
    marginTop: 16,
    color: colors.textPrimary,
    ...typeset.text,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
  note: { marginTop: 6, color: dark.textSecond, ...typeset.hint },
});
