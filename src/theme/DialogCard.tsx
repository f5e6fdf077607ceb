import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { LinearGradient } from 'expo-linear-gradient';
import { Button } from './Button';
import { DialogTitle } from './DialogTitle';
import { modalCardStyle } from './modalSizing';
import { Text } from './Text';
import { colors, dark } from './tokens';

interface DialogAction {
  title: string;
  onPress: () => void;
  loading?: boolean;
  disabled?: boolean;
}

interface DialogCardProps {
  title: string;
  text?: string;
  /** The main button; a dangerous one is red. */
  main?: DialogAction & { variant?: 'primary' | 'danger' };
  second?: DialogAction;
  style?: StyleProp<ViewStyle>;
  /** Between the text and the buttons: a `FactsList`, fields, pictures. */
  children?: ReactNode;
}

/** Stands in the middle of a `BlurModal`. What does not fit scrolls; the buttons stay. */
export const DialogCard = ({ title, text, main, second, style, children }: DialogCardProps) => (
  <View style={[modalCardStyle(), styles.card, style]}>
    <LinearGradient
      colors={['#1D2A24', dark.cardHi, dark.card]}
      locations={[0, 0.45, 1]}
      start={{ x: 0.3, y: 0 }}
      end={{ x: 0.7, y: 1 }}
      style={StyleSheet.absoluteFill}
    />
    <ScrollView
      style={styles.scroll}
      contentContainerStyle={styles.content}
      alwaysBounceVertical={false}
      keyboardShouldPersistTaps="handled"
    >
      <DialogTitle style={styles.title}>{title}</DialogTitle>
      {text ? <Text style={styles.text}>{text}</Text> : null}
      {children ? <View style={styles.children}>{children}</View> : null}
    </ScrollView>
    {(main || second) && (
      <View style={[styles.actions, !children && styles.actionsAfterText]}>
        {main && <Button {...main} style={styles.main} />}
        {second && <Button variant="quiet" {...second} />}
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  card: {
    maxWidth: 440,
    marginVertical: 'auto',
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { padding: 20, paddingBottom: 0 },
  title: { color: colors.textPrimary, fontSize: 20, lineHeight: 26, fontWeight: '800' },
  text: { color: dark.textMid, fontSize: 15, lineHeight: 22, marginTop: 8 },
  children: { marginTop: 16 },
  actions: { gap: 13, padding: 20, paddingTop: 16 },
  actionsAfterText: { paddingTop: 20 },
  main: { minHeight: 50 },
});
