import Minus from 'lucide-react-native/icons/minus';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, IconPlus } from '../../theme/icons';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { VipStatus } from './vipStatus';
import { VIP_RULES, vipPeriodLine } from './vipTexts';
import { VipCard } from './VipCard';

/** The rules, and the days that the player has had. Members see them at once. */
export function VipPlanDetails({ active, periods, state }: VipStatus) {
  const isAboutPlan = active || state === 'expired';
  const [open, setOpen] = useState({ plan: true, rules: false });
  const part = isAboutPlan ? 'plan' : 'rules';
  const isOpen = open[part];
  return (
    <VipCard style={styles.card}>
      <EdgePressable
        aria-expanded={isOpen}
        style={styles.toggle}
        onPress={() => setOpen({ ...open, [part]: !isOpen })}
      >
        <Text style={styles.title}>{isAboutPlan ? 'Detalhes do plano' : 'Entenda as regras do VIP'}</Text>
        <Icon icon={isOpen ? Minus : IconPlus} size={18} color={VIP_BLUE} strokeWidth={2.4} />
      </EdgePressable>
      {isOpen && (
        <View style={styles.content}>
          {VIP_RULES.map((rule) => (
            <Text key={rule} style={styles.rule}>
              {rule}
            </Text>
          ))}
          {periods.map((period) => (
            <Text key={period.id} style={[styles.period, period.isRevoked && styles.revoked]}>
              {`${vipPeriodLine(period)} · ${period.days} dias`}
            </Text>
          ))}
        </View>
      )}
    </VipCard>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 0 },
  toggle: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    outlineOffset: -2,
  },
  title: { flexShrink: 1, color: dark.text, ...typeset.label, fontWeight: '700' },
  content: { paddingBottom: 6 },
  rule: { marginBottom: 8, color: '#C6D3DF', ...typeset.hint },
  period: {
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: 'rgba(255,255,255,0.08)',
    color: '#DCE8F2',
    ...typeset.hint,
    fontVariant: ['tabular-nums'],
  },
  revoked: { color: '#94A7B8', textDecorationLine: 'line-through' },
});
