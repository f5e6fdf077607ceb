import type { ComponentPropsWithRef, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** One step of a panel: what has to be typed, and the button that takes it. */
export const PanelStep = ({ children }: { children: ReactNode }) => (
  <View style={styles.step}>{children}</View>
);

export const PanelText = ({ children }: { children: ReactNode }) => (
  <Text style={styles.text}>{children}</Text>
);

export const PanelButton = ({ variant = 'quiet', ...button }: ComponentPropsWithRef<typeof Button>) => (
  <Button silent {...button} variant={variant} style={styles.button} />
);

const styles = StyleSheet.create({
  step: {
    gap: 12,
    padding: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  text: { color: dark.textQuiet, ...typeset.note },
  button: { minHeight: 50, paddingHorizontal: 12 },
});
