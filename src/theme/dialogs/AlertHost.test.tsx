import { act, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { showAlert } from '../../platform/alertDialog';
import { AlertHost } from './AlertHost';
import { TapShield } from './TapShield';

jest.unmock('./useTapGuard');

test("a second tap on a button of the phone's own dialog hits nothing below it", () => {
  jest.useFakeTimers();
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const leave = jest.fn();
  const pass = () => act(() => jest.advanceTimersByTime(400));
  render(
    <>
      <AlertHost />
      <TapShield />
    </>,
  );
  showAlert('Sair?', '', [{ text: 'Sim', onPress: leave }]);
  expect(screen.toJSON()).toBeNull();
  act(() => alert.mock.lastCall?.[2]?.[0].onPress?.());
  expect(leave).toHaveBeenCalledTimes(1);
  expect(screen.toJSON()).not.toBeNull();
  pass();
  expect(screen.toJSON()).toBeNull();
  jest.useRealTimers();
});
