import { Alert } from 'react-native';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

export function showAlert(
  title: string,
  message: string,
  buttons: AlertButton[] = [{ text: 'OK' }],
  onDismiss?: () => void,
): void {
  Alert.alert(title, message, buttons, { cancelable: true, onDismiss });
}
