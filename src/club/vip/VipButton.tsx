import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { Face } from '../../theme/EdgedFace';
import { EdgePressable } from '../../theme/EdgePressable';
import { VIP_BLUE, VIP_NAVY } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

const FACE: Face = { colors: [VIP_BLUE, VIP_BLUE], edge: '#2C6E98', edgeBelow: 3 };

interface VipButtonProps {
  title: string;
  /** A drawing beside the title. */
  before?: ReactNode;
  busy?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** The main button where something is about the membership. */
export const VipButton = ({ title, before, ...press }: VipButtonProps) => (
  <EdgePressable face={FACE} clicks accessibilityLabel={title} style={styles.button} {...press}>
    {before}
    <Text style={styles.title}>{title}</Text>
  </EdgePressable>
);

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    alignSelf: 'stretch',
    marginBottom: 3,
    paddingHorizontal: 16,
    borderRadius: radius.md,
  },
  title: { flexShrink: 1, color: VIP_NAVY, ...typeset.label, fontWeight: '800', textAlign: 'center' },
});
