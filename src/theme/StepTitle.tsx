import { useId, type ComponentProps } from 'react';
import { useLostFocus } from './dialogs/useLostFocus';
import { Text } from './Text';

/** The heading of a step that comes up within a screen. The button that led there may have gone with the step before. */
export function StepTitle(text: ComponentProps<typeof Text>) {
  const id = useId();
  useLostFocus(id);
  return <Text {...text} id={id} accessibilityRole="header" />;
}
