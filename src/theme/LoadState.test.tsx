import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { navigationRef } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';
import { LoadState } from './LoadState';
import { Text } from './Text';
import { asText } from '../utils/readFields';
import { api } from '../services/api';
import { useServerData, type ServerData } from '../services/useServerData';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));
const get = jest.mocked(api.get);

let tickets: ServerData<string>;
function Tickets() {
  tickets = useServerData('/tickets', (reply) => asText(reply) ?? 'nenhum', { everyMs: 5000 });
  return (
    <LoadState of={tickets} failureText="Sem ingressos agora.">
      {(text) => <Text>{text}</Text>}
    </LoadState>
  );
}

/** Each request stays open until it is answered by its number. */
function holdAnswers() {
  const answers: ((data: unknown) => void)[] = [];
  get.mockImplementation(
    () => new Promise((resolve) => answers.push((data) => resolve({ data } as never))) as never,
  );
  return (index: number, data: unknown) => act(async () => answers[index](data));
}

const answerWith = (data: unknown) => get.mockImplementation(async () => ({ data }) as never);
const openTickets = () => openScreen('Main', Tickets);

beforeEach(() => {
  jest.useFakeTimers();
  useAuthStore.setState({ user: { id: 'ana' } });
});

test('asks each time the screen comes up, and polls only while it is there', async () => {
  answerWith('um');
  await openTickets();
  screen.getByText('um');
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(get).toHaveBeenCalledTimes(2);
  await act(async () => navigationRef.dispatch(StackActions.push('Register')));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(get).toHaveBeenCalledTimes(2);
  answerWith('dois');
  await act(async () => navigationRef.goBack());
  screen.getByText('dois');
});

test('a failure shows only where nothing is known, and can be tried again', async () => {
  get.mockRejectedValue(new Error('Network Error'));
  await openTickets();
  screen.getByText('Sem ingressos agora.');
  answerWith('um');
  await act(async () => fireEvent.press(screen.getByText('Tentar novamente')));
  screen.getByText('um');
  get.mockRejectedValue(new Error('Network Error'));
  await act(async () => void tickets.refresh());
  screen.getByText('um');
  expect(tickets).toMatchObject({ isRefreshing: false, failure: expect.any(Error) });
});

test('a late answer counts no more', async () => {
  const answer = holdAnswers();
  await openTickets();
  await act(async () => void tickets.refresh());
  await answer(1, 'novo');
  await answer(0, 'velho');
  screen.getByText('novo');
});

test('what came by another way is newer than the answer that is still to come', async () => {
  const answer = holdAnswers();
  await openTickets();
  await act(async () => tickets.hold('pelo socket'));
  await answer(0, 'velho');
  screen.getByText('pelo socket');
});

test('a change of what is not known yet waits for an answer that has it', async () => {
  const answer = holdAnswers();
  await openTickets();
  await act(async () => tickets.hold((known) => known && `${known} e um`));
  await answer(0, 'velho');
  screen.getByText('Carregando…');
  await answer(1, 'novo');
  screen.getByText('novo');
});

test("nobody sees another player's data", async () => {
  const answer = holdAnswers();
  await openTickets();
  await answer(0, 'da Ana');
  await act(async () => void tickets.refresh());
  await act(async () => useAuthStore.setState({ user: { id: 'bia' } }));
  expect(screen.queryByText('da Ana')).toBeNull();
  await answer(1, 'da Ana');
  expect(screen.queryByText('da Ana')).toBeNull();
  await answer(2, 'da Bia');
  screen.getByText('da Bia');
});

test('asks again by itself once the service is back, without another word about it', async () => {
  get.mockRejectedValue(new Error('Network Error'));
  await openTickets();
  screen.getByText('Sem ingressos agora.');
  answerWith('um');
  await act(() => jest.advanceTimersByTimeAsync(12_000));
  screen.getByText('um');
});

describe('what a screen remembers', () => {
  const readWords = (reply: unknown) => asText(reply) ?? null;
  const readLoud = (reply: unknown) => asText(reply)?.toUpperCase() ?? null;
  let wall: ServerData<string>;
  const visit = (read = readWords) => {
    function Wall() {
      wall = useServerData('/wall', read, { remembers: true, tellsOwnErrors: true });
      return (
        <LoadState of={wall} failureText="Sem mural agora.">
          {(text) => <Text>{text}</Text>}
        </LoadState>
      );
    }
    return openScreen('Main', Wall);
  };
  const leave = () => act(async () => screen.unmount());

  test('stands there at its next visit, until the answer brings what is new', async () => {
    answerWith('um');
    await visit();
    await act(async () => wall.hold('um e dois'));
    await leave();
    const answer = holdAnswers();
    await visit();
    screen.getByText('um e dois');
    await answer(0, 'três');
    screen.getByText('três');
    await leave();
    await visit(readLoud);
    screen.getByText('Carregando…');
  });

  test('is no business of the next player', async () => {
    answerWith('da Ana');
    await visit();
    await leave();
    useAuthStore.setState({ user: { id: 'bia' } });
    holdAnswers();
    await visit();
    screen.getByText('Carregando…');
  });

  test('leaves it to the toast to tell of a refresh that failed', async () => {
    answerWith('um');
    await visit();
    get.mockClear();
    await act(async () => void wall.refresh());
    expect(get).toHaveBeenCalledWith('/wall', expect.objectContaining({ tellsOwnErrors: false }));
  });
});
