import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { getItem, setItem } from '../../platform/storage';
import { ConsentModal } from './ConsentModal';

jest.mock('../../platform/storage');
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const onAccepted = jest.fn();

const open = async (stored: Promise<string | null>) => {
  jest.mocked(getItem).mockReturnValue(stored);
  render(<ConsentModal onAccepted={onAccepted} />);
  await act(async () => undefined);
};
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => act(async () => fireEvent.press(button(name)));

/** Lays the text out in a window of 400. */
const layOut = (height: number) => {
  const view = screen.UNSAFE_getByType(ScrollView);
  fireEvent(view, 'layout', { nativeEvent: { layout: { height: 400 } } });
  fireEvent(view, 'contentSizeChange', 300, height);
};
const scrollTo = (y: number, height: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: { contentOffset: { y }, contentSize: { height }, layoutMeasurement: { height: 400 } },
  });

test.each([
  ['a device that has the consent', async () => '{}'],
  ['a storage that cannot be read', () => Promise.reject(new Error())],
])('%s lets the player go on at once', async (_, read) => {
  await open(read());
  expect(screen.queryByText('Verificação de Idade')).toBeNull();
  expect(onAccepted).toHaveBeenCalledTimes(1);
});

test('age and terms have to be read to their end, and are stored before play goes on', async () => {
  await open(Promise.resolve(null));
  layOut(500);
  expect(button('Tenho 18 anos ou mais')).toBeDisabled();
  scrollTo(70, 500);
  scrollTo(0, 500);
  await press('Tenho 18 anos ou mais');

  layOut(900);
  scrollTo(450, 900);
  expect(button('Li e aceito os Termos')).toBeDisabled();
  scrollTo(470, 900);
  jest.mocked(setItem).mockRejectedValueOnce(new Error('Full'));
  await press('Li e aceito os Termos');
  expect(onAccepted).not.toHaveBeenCalled();

  await press('Li e aceito os Termos');
  expect(onAccepted).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Termos de Uso')).toBeNull();
  const [key, record] = jest.mocked(setItem).mock.lastCall!;
  expect(key).toBe('@pedravox_consent_v1');
  expect(JSON.parse(record)).toEqual({
    acceptedAt: expect.stringMatching(/^\d{4}-.*Z$/),
    ageConfirmed: true,
    termsAccepted: true,
  });
});

test('what fits needs no scrolling', async () => {
  await open(Promise.resolve(null));
  layOut(400);
  await press('Tenho 18 anos ou mais');
  expect(screen.getByText('Termos de Uso')).toBeTruthy();
});
