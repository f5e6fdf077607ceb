import { showAlert } from '../../platform/alertDialog';

/** Leaving the question in any way but through the confirm button means no. */
export const confirmAsync = (title: string, message: string, confirmText = 'Confirmar'): Promise<boolean> =>
  new Promise((resolve) => {
    showAlert(
      title,
      message,
      [
        { text: 'Cancelar', style: 'cancel', onPress: () => resolve(false) },
        { text: confirmText, style: 'destructive', onPress: () => resolve(true) },
      ],
      () => resolve(false),
    );
  });
