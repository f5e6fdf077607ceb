import { StyleSheet } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconEye } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface WatchButtonProps {
  /** Names the table, where there are several. */
  accessibilityLabel?: string;
  onPress: () => void;
}

/** Leads to a table as a spectator. */
export const WatchButton = ({ accessibilityLabel = 'Assistir', onPress }: WatchButtonProps) => (
  <EdgePressable
    accessibilityLabel={accessibilityLabel}
    hitSlop={6}
    clicks
    style={styles.chip}
    onPress={onPress}
  >
    <IconEye size={15} color="#6BE795" strokeWidth={2.3} />
    <Text style={styles.label}>Assistir</Text>
  </EdgePressable>
);

const styles = StyleSheet.create({
  chip: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 9,
    paddingRight: 11,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.greenBright,
  },
  label: { color: '#D9F7E3', ...typeset.small, fontWeight: '600' },
});
