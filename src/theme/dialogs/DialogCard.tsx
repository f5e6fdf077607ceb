import { use, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Button } from '../Button';
import { Text } from '../Text';
import { colors, dark } from '../tokens';
import { typeset } from '../typeset';
import { DialogSurface } from './DialogSurface';
import { DialogTitle, DialogTitleId, mainButtonId } from './DialogTitle';

interface DialogAction {
  title: string;
  accessibilityLabel?: string;
  onPress: () => void;
  loading?: boolean;
  disabled?: boolean;
}

interface DialogCardProps {
  /** A picture over the whole width. The texts stand centred under it. */
  head?: ReactNode;
  title: string;
  text?: string;
  /** The main button; a dangerous one is red. */
  main?: DialogAction & { variant?: 'primary' | 'danger' };
  second?: DialogAction;
  style?: StyleProp<ViewStyle>;
  /** Between the text and the buttons: a `FactsList`, fields, pictures. */
  children?: ReactNode;
}

type MainAction = NonNullable<DialogCardProps['main']>;

/** The keys start at it, unless it is a dangerous one. */
function MainButton(action: MainAction) {
  const titleId = use(DialogTitleId);
  const isStart = titleId && action.variant !== 'danger';
  return <Button {...action} id={isStart ? mainButtonId(titleId) : undefined} style={styles.main} />;
}

/** Stands in the middle of a `BlurModal`. What does not fit scrolls; the buttons stay. */
export const DialogCard = ({ head, title, text, main, second, style, children }: DialogCardProps) => (
  <DialogSurface style={style}>
    <ScrollView
      style={styles.scroll}
      contentContainerStyle={styles.content}
      alwaysBounceVertical={false}
      keyboardShouldPersistTaps="handled"
    >
      {head && <View style={styles.head}>{head}</View>}
      <DialogTitle style={[styles.title, head ? styles.centred : null]}>{title}</DialogTitle>
      {text ? <Text style={[styles.text, head ? styles.centred : null]}>{text}</Text> : null}
      {children ? <View style={styles.children}>{children}</View> : null}
    </ScrollView>
    {(main || second) && (
      <View style={[styles.actions, !children && styles.actionsAfterText]}>
        {main && <MainButton {...main} />}
        {second && <Button variant="quiet" {...second} />}
      </View>
    )}
  </DialogSurface>
);

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { padding: 20, paddingBottom: 0 },
  head: { margin: -20, marginBottom: 20 },
  centred: { textAlign: 'center' },
  title: { color: colors.textPrimary, ...typeset.title },
  text: { color: dark.textMid, ...typeset.text, marginTop: 8 },
  children: { marginTop: 16 },
  actions: { gap: 13, padding: 20, paddingTop: 16 },
  actionsAfterText: { paddingTop: 20 },
  main: { minHeight: 50 },
});
