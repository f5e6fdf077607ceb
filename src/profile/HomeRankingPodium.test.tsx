import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { HomeRankingPodium } from './HomeRankingPodium';

jest.mock('../services/api', () => ({ api: { get: jest.fn() }, apiUrl: (path: string) => path }));
const get = jest.mocked(api.get);

const NOBODY = 'Ainda não há jogadores classificados neste período.';

interface Question {
  path: string;
  answer: (...names: string[]) => Promise<void>;
  fail: () => Promise<void>;
}

let questions: Question[];
const onOpenRanking = jest.fn();

beforeEach(async () => {
  useAuthStore.setState({ user: null });
  useAuthStore.setState({ user: { id: 'ana' } });
  questions = [];
  get.mockImplementation(
    (path) =>
      new Promise((resolve, reject) => {
        questions.push({
          path,
          answer: (...names) =>
            act(async () =>
              resolve({ data: { leaderboard: names.map((name, index) => ({ name, position: index + 1 })) } }),
            ),
          fail: () => act(async () => reject(new Error('offline'))),
        });
      }) as never,
  );
  await openScreen('Main', () => <HomeRankingPodium onOpenRanking={onOpenRanking} />);
});

const press = (name: string) => act(async () => fireEvent.press(screen.getByText(name)));

test('each period is asked for once, and the players of the one before stay until its answer', async () => {
  await questions[0].answer('Bia', 'Davi');
  await press('Este mês');
  screen.getByText('Bia');
  await press('Esta semana');
  await press('Este mês');
  expect(questions.map(({ path }) => path.split('=')[1])).toEqual(['week', 'month', 'week', 'month']);
  await questions[2].answer('Tarde');
  screen.getByText('Bia');
  await questions[3].answer('Jorge');
  screen.getByText('Jorge');
  expect(screen.queryByText(/Bia|Tarde/)).toBeNull();

  await press('Ver ranking completo');
  expect(onOpenRanking).toHaveBeenCalledWith('month');
});

test('nobody is told that the ranking is empty before it is known', async () => {
  await questions[0].fail();
  expect(screen.queryByText(NOBODY)).toBeNull();
  await press('Tentar novamente');
  await questions[1].answer();
  screen.getByText(NOBODY);
});
