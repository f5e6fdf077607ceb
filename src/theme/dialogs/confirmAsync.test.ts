import { Alert } from 'react-native';
import { confirmAsync } from './confirmAsync';

const alert = jest.spyOn(Alert, 'alert').mockImplementation();

function ask() {
  const answer = confirmAsync('Sair da mesa?', 'A partida continua.', 'Sair');
  const [, , buttons = [], options] = alert.mock.lastCall ?? [];
  const press = (text: string) => buttons.find((button) => button.text === text)?.onPress?.();
  return { answer, press, dismiss: () => options?.onDismiss?.() };
}

test('only the confirm button means yes', async () => {
  const confirmed = ask();
  confirmed.press('Sair');
  const cancelled = ask();
  cancelled.press('Cancelar');
  const dismissed = ask();
  dismissed.dismiss();
  await expect(Promise.all([confirmed.answer, cancelled.answer, dismissed.answer])).resolves.toEqual([
    true,
    false,
    false,
  ]);
});
