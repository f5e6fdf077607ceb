import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, IconChevronRight, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';

interface StatCardProps {
  icon?: NamedIcon;
  value: string;
  label: string;
  /** Leads to where the figure comes from. */
  onPress?: () => void;
}

function StatCard({ icon, value, label, onPress }: StatCardProps) {
  const isNarrow = useIsNarrowWindow();
  const content = (
    <>
      {icon && <Icon icon={icon} size={22} color={dark.greenBright} style={styles.icon} />}
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.value, value.length > 6 && styles.longValue]}
      >
        {value}
      </Text>
      <View style={styles.labelRow}>
        <Text numberOfLines={1} style={[styles.label, isNarrow && styles.narrowLabel]}>
          {label}
        </Text>
        {onPress && <IconChevronRight size={11} color={dark.textSecond} strokeWidth={2.6} />}
      </View>
    </>
  );
  if (!onPress)
    return (
      <View accessible accessibilityLabel={`${label}: ${value}`} style={styles.stat}>
        {content}
      </View>
    );
  return (
    <EdgePressable clicks style={styles.stat} onPress={onPress}>
      {content}
    </EdgePressable>
  );
}

/** The player's figures, side by side. */
export const StatsRow = ({ stats }: { stats: StatCardProps[] }) => (
  <View style={styles.card}>
    {stats.map((stat, index) => (
      <View key={stat.label} style={[styles.part, index > 0 && styles.laterPart]}>
        <StatCard {...stat} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    paddingVertical: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  part: { flex: 1, minWidth: 0 },
  laterPart: { borderLeftWidth: 1, borderLeftColor: dark.divider },
  stat: { alignItems: 'center', paddingHorizontal: 2 },
  icon: { marginBottom: 5 },
  value: { color: dark.text, ...typeset.money, fontWeight: '800', fontVariant: ['tabular-nums'] },
  // Browsers do not shrink a text by themselves.
  longValue: { ...typeset.label, lineHeight: 21 },
  labelRow: { flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1, color: dark.textSecond, ...typeset.tiny, letterSpacing: -0.25 },
  narrowLabel: { letterSpacing: -0.5 },
});
