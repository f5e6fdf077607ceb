import { use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOpenAlerts, type OpenAlert } from '../../platform/alertDialog.web';
import { Button } from '../Button';
import { FadingScroll } from '../FadingScroll';
import { colors, dark } from '../tokens';
import { typeset } from '../typeset';
import { BlurModal } from './BlurModal';
import { DialogBackdrop } from './DialogBackdrop';
import { DialogSurface } from './DialogSurface';
import { DialogText, DialogTitle, DialogTitleId, mainButtonId } from './DialogTitle';

interface AlertCardProps {
  alert: OpenAlert;
  /** Closes it first: what follows may be the next one. */
  onAnswer: (then?: () => void) => void;
}

function AlertCard({ alert: { title, message, buttons }, onAnswer }: AlertCardProps) {
  const titleId = use(DialogTitleId);
  const isQuestion = buttons.length > 1;
  return (
    <DialogSurface style={styles.card}>
      <FadingScroll color={dark.card} contentContainerStyle={styles.content} alwaysBounceVertical={false}>
        <DialogTitle style={styles.title}>{title}</DialogTitle>
        {message ? <DialogText style={styles.text}>{message}</DialogText> : null}
      </FadingScroll>
      <View style={styles.buttons}>
        {buttons.map(({ text, onPress }, index) => (
          <Button
            key={text}
            title={text}
            // As on Android, the last one is what most players want.
            variant={isQuestion && index === buttons.length - 1 ? 'primary' : 'quiet'}
            // Nobody answers a question with a key that was meant for what lay there before.
            id={titleId && !isQuestion ? mainButtonId(titleId) : undefined}
            style={[styles.button, isQuestion && styles.answer]}
            onPress={() => onAnswer(onPress)}
          />
        ))}
      </View>
    </DialogSurface>
  );
}

/** Shows what `showAlert` says and asks, one after the other. */
export function AlertHost() {
  const alert = useOpenAlerts((open) => open.at(0));
  const [shown, setShown] = useState(alert);
  if (alert && alert !== shown) setShown(alert);
  if (!shown) return null;

  const answer = (then?: () => void) => {
    useOpenAlerts.setState((open) => open.filter((other) => other !== shown), true);
    then?.();
  };
  const dismiss = () => answer(shown.onDismiss);
  return (
    <BlurModal key={shown.id} visible={alert === shown} onRequestClose={dismiss}>
      <AlertCard alert={shown} onAnswer={answer} />
      <DialogBackdrop hasCloseButton onPress={dismiss} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  card: { width: 300 },
  content: { padding: 20, paddingBottom: 0 },
  title: { color: colors.textPrimary, ...typeset.money, fontWeight: '800' },
  text: { color: dark.textQuiet, ...typeset.text, marginTop: 6 },
  buttons: { flexDirection: 'row', gap: 10, padding: 20, paddingTop: 18 },
  button: { flex: 1, minHeight: 44, paddingVertical: 0, paddingHorizontal: 8 },
  answer: { minHeight: 50 },
});
