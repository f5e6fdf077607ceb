import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useToastStore } from '../store/toast.store';
import { FormField } from '../theme/fields/FormField';
import { Text } from '../theme/Text';
import { useForm } from './useForm';

type Options = Parameters<typeof useForm<'nickname' | 'pin'>>[0];
const send = jest.fn<Promise<void>, [Record<'nickname' | 'pin', string>]>();
let form: ReturnType<typeof useForm<'nickname' | 'pin'>>;

function Sample(options: Partial<Options>) {
  form = useForm({ start: { nickname: '', pin: '' }, send, ...options });
  return (
    <>
      <FormField label="Apelido" {...form.field('nickname')} />
      <FormField label="PIN" {...form.field('pin')} />
      <Text>{form.errors.general}</Text>
    </>
  );
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const pressEnter = (label: string) =>
  act(async () => fireEvent(screen.getByLabelText(label), 'submitEditing'));

beforeEach(() => {
  send.mockReset().mockResolvedValue(undefined);
  useToastStore.setState({ toasts: [] });
});

test('only a form without errors is sent, and a changed entry takes back what was said of it', async () => {
  render(
    <Sample
      check={({ nickname, pin }) => ({
        nickname: nickname ? '' : 'Escolha um apelido',
        pin: pin ? '' : 'Digite o PIN',
      })}
    />,
  );
  await pressEnter('PIN');
  expect(send).not.toHaveBeenCalled();
  type('Apelido', 'ana');
  expect(screen.queryByText('Escolha um apelido')).toBeNull();
  screen.getByText('Digite o PIN');
  type('PIN', '1234');
  await pressEnter('PIN');
  expect(send.mock.calls).toEqual([[{ nickname: 'ana', pin: '1234' }]]);
});

test('a mask writes what is typed and says what it leaves out', () => {
  render(
    <Sample
      masks={{ nickname: (text) => ({ value: text.slice(0, 3), error: text.length > 3 ? 'Até 3' : '' }) }}
    />,
  );
  type('Apelido', 'anabela');
  screen.getByText('Até 3');
  expect(form.values.nickname).toBe('ana');
});

test.each<[string, Options['explain'], string]>([
  ['its own words', undefined, 'Sem saldo.'],
  ['a text for the form', () => 'Tente de novo.', 'Tente de novo.'],
  ['an error of a field', async () => ({ pin: 'PIN errado.' }), 'PIN errado.'],
])('a failure is told by %s, and the next press sends again', async (_, explain, text) => {
  send.mockRejectedValueOnce({ response: { status: 400, data: { error: 'Sem saldo.' } } });
  render(<Sample explain={explain} />);
  await act(async () => form.submit());
  screen.getByText(text);
  await act(async () => form.submit());
  expect(screen.queryByText(text)).toBeNull();
  expect(send).toHaveBeenCalledTimes(2);
});

test('where it is asked for, what concerns the form comes by toast', async () => {
  render(<Sample byToast check={() => ({ general: 'Informe um valor.' })} />);
  await act(async () => form.submit());
  expect(useToastStore.getState().toasts.map(({ message }) => message)).toEqual(['Informe um valor.']);
});

test('two presses are one request; one that ends on another screen is the last', async () => {
  render(<Sample endsElsewhere />);
  send.mockRejectedValueOnce(new Error('Não foi.'));
  await act(async () => form.submit());
  expect(form.isBusy).toBe(false);
  await act(async () => void (await Promise.all([form.submit(), form.submit()])));
  await act(async () => form.submit());
  expect(send).toHaveBeenCalledTimes(2);
  expect(form.isBusy).toBe(true);
});
