import { StyleSheet, View } from 'react-native';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { TitledCard } from './TitledCard';

/** What a day's matches can bring, and the steps on the way there. */
const DAILY_COINS = 25;
const STEPS = [5, 15];

interface DailyCoinsCardProps {
  granted: number;
  isPaused: boolean;
}

export const DailyCoinsCard = ({ granted, isPaused }: DailyCoinsCardProps) => (
  <TitledCard title="Moedas do dia" value={isPaused ? '—' : `${granted}/${DAILY_COINS}`}>
    {isPaused ? (
      <Text style={styles.text}>Recompensas diárias indisponíveis</Text>
    ) : (
      <>
        <View style={styles.way}>
          <ProgressBar share={granted / DAILY_COINS} height={8} color={dark.gold} />
          {STEPS.map((coins) => (
            <View key={coins} style={[styles.step, { left: `${(coins / DAILY_COINS) * 100}%` }]} />
          ))}
        </View>
        <Text style={styles.text}>
          IA: 5 • Primeira partida humana: 15 • Primeira vitória humana: 25 no total
        </Text>
        <Text style={[styles.text, styles.rule]}>
          Os valores se completam, não se somam. Reinicia à meia-noite.
        </Text>
      </>
    )}
  </TitledCard>
);

const styles = StyleSheet.create({
  way: { marginTop: 9, marginBottom: 8 },
  step: { position: 'absolute', top: 0, bottom: 0, width: 2, backgroundColor: dark.card },
  text: { color: dark.textSecond, ...typeset.small },
  rule: { marginTop: 3 },
});
