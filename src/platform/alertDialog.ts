import { Alert } from 'react-native';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

let noteAnswer = () => {};

/** For the one who has to know when a dialog of the phone goes. */
export function watchAnswers(react: () => void): void {
  noteAnswer = react;
}

const answer = (then?: () => void) => () => {
  noteAnswer();
  then?.();
};

export function showAlert(
  title: string,
  message: string,
  buttons: AlertButton[] = [{ text: 'OK' }],
  onDismiss?: () => void,
): void {
  Alert.alert(
    title,
    message,
    buttons.map((button) => ({ ...button, onPress: answer(button.onPress) })),
    { cancelable: true, onDismiss: answer(onDismiss) },
  );
}
