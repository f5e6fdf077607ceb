import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { EdgePressable, type EdgePressableProps } from '../EdgePressable';
import { PaintedSurface } from '../PaintedSurface';
import { dark, radius } from '../tokens';

interface PaintedChoiceProps extends Pick<EdgePressableProps, 'disabled' | 'onPress'> {
  /** "tab" where the choice leads to other contents, "radio" for a setting. */
  role: 'tab' | 'radio';
  selected: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** One of several that stand beside each other; the selected one is green. */
export const PaintedChoice = ({ role, selected, style, children, ...press }: PaintedChoiceProps) => (
  <EdgePressable
    accessibilityRole={role}
    aria-selected={role === 'tab' ? selected : undefined}
    aria-checked={role === 'radio' ? selected : undefined}
    style={styles.choice}
    clicks
    {...press}
  >
    <PaintedSurface
      colors={selected ? ['#1C8A4B', '#0F5F31'] : ['#1E282C', '#151D20']}
      start={{ x: 0.45, y: 0 }}
      end={{ x: 0.55, y: 1 }}
      style={[styles.face, selected && styles.selected, style]}
    >
      {children}
    </PaintedSurface>
  </EdgePressable>
);

const styles = StyleSheet.create({
  choice: { flex: 1 },
  face: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(203,213,225,0.22)',
  },
  selected: { borderColor: dark.greenBright },
});
