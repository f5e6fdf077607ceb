import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { PointRules } from './leagueStanding';

interface PointRuleLinesProps {
  howToEarn: PointRules;
  /** Behind the number. */
  unit?: string;
}

/** What earns league points, and what else holds for them. */
export const PointRuleLines = ({ howToEarn: { rules, notes }, unit = '' }: PointRuleLinesProps) => (
  <>
    {rules.map(({ points, label, isExtra }, index) => (
      <Text key={index} style={[styles.rule, index > 0 && styles.ruled]}>
        {isExtra && 'Mais '}
        <Text style={styles.points}>{`+${points}${unit}`}</Text>
        {`: ${label}`}
      </Text>
    ))}
    <View style={styles.notes}>
      {notes.map((note) => (
        <Text key={note} style={styles.note}>
          {note}
        </Text>
      ))}
    </View>
  </>
);

const styles = StyleSheet.create({
  rule: { paddingVertical: 8.5, color: dark.text, ...typeset.row },
  ruled: { borderTopWidth: 1, borderTopColor: dark.divider },
  points: { color: '#4ADE80', fontWeight: '700' },
  notes: { gap: 3, marginTop: 8 },
  note: { color: dark.textSecond, ...typeset.small },
});
