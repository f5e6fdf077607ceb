import { SafeAreaProvider } from 'react-native-safe-area-context';
import { act, render, screen } from '@testing-library/react-native';
import { VectorAnimation } from '../../platform/vectorAnimation';
import { api } from '../../services/api';
import { useGameStore } from '../../store/game.store';
import { buildPresentationEndsAt } from '../motion/roundPacing';
import { prefetchEquippedWinAnimations } from '../motion/winAnimationCache';
import type { RevealedHand, RoundBanner } from '../rules/resultTypes';
import type { GamePlayer, WinAnimationRef } from '../rules/types';
import { TableLayoutProvider } from '../view/layout/TableLayoutProvider';
import { RoundResultBanner } from './RoundResultBanner';
import type { RoundViewer } from './roundResultTexts';

jest.mock('../../platform/vectorAnimation', () => ({
  VectorAnimation: jest.fn(() => null),
  prepareVectorAnimation: jest.fn(),
}));

const WINDOW = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};
const NAMES: Record<string, string> = { ana: 'Ana', leo: 'Leo' };

const onPhaseChange = jest.fn();
const onDismiss = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  useGameStore.setState(useGameStore.getInitialState());
});
afterEach(() => jest.useRealTimers());

const hand = (userId: string, team: number, seat: number, pips: number): RevealedHand => ({
  userId,
  team,
  seat,
  hand: [[0, pips]],
  pips,
});

interface Shown {
  /** How long ago the server began to show the result. */
  elapsedMs?: number;
  landedAtMs?: number;
  viewer?: Partial<RoundViewer>;
}

function show(parts: Partial<RoundBanner>, { elapsedMs = 0, landedAtMs, viewer }: Shown = {}) {
  const { blocked = false, matchOver = false } = parts;
  const startedAt = Date.now() - elapsedMs;
  const banner: RoundBanner = {
    roundNumber: 1,
    winnerTeam: 1,
    winnerId: 'ana',
    winType: 'carroca',
    points: blocked ? 1 : 2,
    matchScores: { 1: 3, 2: 2 },
    targetScore: 6,
    matchOver,
    matchWinnerTeam: null,
    matchWinnerId: null,
    neutralOut: false,
    blocked,
    playerHands: [hand('leo', 2, 1, 6), hand('ana', 1, 0, 4)],
    blockedResolution: null,
    winningTile: blocked ? null : [3, 3],
    presentationStartedAt: startedAt,
    presentationEndsAt: buildPresentationEndsAt(blocked, matchOver, startedAt),
    winEventKey: 'round-1',
    winAnimation: null,
    ...parts,
  };
  return render(
    <SafeAreaProvider initialMetrics={WINDOW}>
      <TableLayoutProvider>
        <RoundResultBanner
          banner={banner}
          landedAtMs={landedAtMs}
          myUserId="ana"
          myTeam={1}
          oppTeam={2}
          nameForUser={(userId) => NAMES[userId]}
          onPhaseChange={onPhaseChange}
          onDismiss={onDismiss}
          {...viewer}
        />
      </TableLayoutProvider>
    </SafeAreaProvider>,
  );
}

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const phases = () => onPhaseChange.mock.calls.flat();

test('a won round: first the tile alone, then the plate, until the next deal', () => {
  show({});
  pass(690);
  expect(screen.queryByText('BATIDA!')).toBeNull();
  pass(20);
  expect(screen.getByText('CARROÇA')).toBeTruthy();
  expect(screen.getByText('+2')).toBeTruthy();
  expect(screen.getByText('Próxima rodada em 5…')).toBeTruthy();
  pass(4480);
  expect(screen.getByText('Próxima rodada em 1…')).toBeTruthy();
  expect(onDismiss).not.toHaveBeenCalled();
  pass(20);
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(phases()).toEqual(['batida-impact', 'batida-badge']);
});

test('a tile that comes to rest late is still seen to lie', () => {
  show({}, { elapsedMs: 600, landedAtMs: Date.now() });
  pass(340);
  expect(screen.queryByText('BATIDA!')).toBeNull();
  pass(20);
  expect(screen.getByText('BATIDA!')).toBeTruthy();
  pass(4230);
  expect(onDismiss).not.toHaveBeenCalled();
  pass(20);
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('a view that comes late joins in the middle', () => {
  show({}, { elapsedMs: 900 });
  expect(screen.getByText('BATIDA!')).toBeTruthy();
  expect(phases()).toEqual(['batida-impact']);
  pass(410);
  expect(phases()).toEqual(['batida-impact', 'batida-badge']);
});

test('a blocked round: the news, every hand, the verdict', () => {
  show({ blocked: true });
  expect(screen.getByText('JOGO TRANCADO')).toBeTruthy();
  expect(screen.queryByText('LEO')).toBeNull();
  pass(360);
  expect(screen.getByText('LEO')).toBeTruthy();
  expect(screen.getByText('4 ★')).toBeTruthy();
  expect(screen.queryByText(/VENCE/)).toBeNull();
  pass(3200);
  expect(screen.getByText('VOCÊ VENCE  +1')).toBeTruthy();
  expect(screen.getByText('3 · 2')).toBeTruthy();
  expect(phases()).toEqual(['tranca-open', 'tranca-body', 'finale']);
});

test.each([
  [false, 4000],
  [true, 4500],
])('nothing is announced after the last round (blocked: %s)', (blocked, durationMs) => {
  show({ blocked, matchOver: true });
  pass(durationMs - 10);
  expect(screen.queryByText(/Próxima rodada/)).toBeNull();
  expect(onDismiss).not.toHaveBeenCalled();
  pass(20);
  expect(onDismiss).toHaveBeenCalled();
});

test('a large correction of the clock moves the presentation, a small one does not', () => {
  show({ blocked: true }, { elapsedMs: 2000 });
  act(() => useGameStore.getState().setServerOffsetMs(300));
  expect(phases()).toEqual(['tranca-body']);
  act(() => useGameStore.getState().setServerOffsetMs(2000));
  expect(phases()).toEqual(['tranca-body', 'finale']);
  expect(screen.getByText('Próxima rodada em 3…')).toBeTruthy();
});

test('nothing is called after the banner has gone', () => {
  show({}).unmount();
  onPhaseChange.mockClear();
  pass(10_000);
  expect(onPhaseChange).not.toHaveBeenCalled();
  expect(onDismiss).not.toHaveBeenCalled();
});

test('with two hands each the lower sum wins, and no single hand is marked', () => {
  const playerHands = [
    hand('ana', 1, 0, 6),
    hand('leo', 2, 1, 4),
    hand('ana', 1, 2, 1),
    hand('leo', 2, 3, 5),
  ];
  show({ blocked: true, playerHands }, { elapsedMs: 4000, viewer: { isDuo: true } });
  expect(screen.getByText('Soma 7')).toBeTruthy();
  expect(screen.getByText('Soma 9')).toBeTruthy();
  expect(screen.queryByText('MENOR MÃO')).toBeNull();
});

test.each([
  [{}, 'Nenhum ponto nesta rodada'],
  [{ isFfa: true }, 'Empate na menor soma: ninguém pontua.'],
  [{ isDuo: true }, 'Somas iguais. Ninguém pontua.'],
])('a tie at a table %j is explained', (viewer, text) => {
  show({ blocked: true, winnerTeam: null, winnerId: null, points: 0 }, { elapsedMs: 4000, viewer });
  expect(screen.getByText('EMPATE — nenhum ponto')).toBeTruthy();
  expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByText('3 · 2')).toBeNull();
});

test('where everyone plays for themselves the winner is named', () => {
  show({ winnerTeam: 2, winnerId: 'leo' }, { elapsedMs: 900, viewer: { isFfa: true } });
  expect(screen.getByText('LEO')).toBeTruthy();
});

const winAnimation: WinAnimationRef = {
  cosmeticId: 'sun',
  versionId: 'sun-1',
  sha256: 'abc',
  animationProfile: 'BATIDA_V2',
  durationMs: 2000,
  posterFrame: 0,
  format: 'lottie',
};

async function prefetchAnimation() {
  const data = { fr: 30, op: 60, w: 768, h: 768, layers: [{ ty: 4, nm: 'TYPE:carroca' }] };
  jest.spyOn(api, 'get').mockResolvedValue({ data } as never);
  prefetchEquippedWinAnimations([{ winAnimation } as GamePlayer]);
  await act(async () => undefined);
}

const player = () => jest.mocked(VectorAnimation).mock.lastCall![0];

test("the winner's own animation takes the place of the plate", async () => {
  await prefetchAnimation();
  show({ winAnimation });
  act(() => player().onReady());
  pass(690);
  expect(screen.queryByLabelText(/Batida/)).toBeNull();
  pass(20);
  expect(screen.getByLabelText('Batida, CARROÇA, ANA, +2 PONTOS')).toBeTruthy();
  expect(screen.queryByText('ANA')).toBeNull();
  pass(120);
  expect(screen.getByText('ANA')).toBeTruthy();
  expect(screen.getByText('+2 PONTOS')).toBeTruthy();
  pass(4200);
  expect(screen.queryByText('BATIDA!')).toBeNull();
  expect(screen.getByText('Próxima rodada em 1…')).toBeTruthy();
});

test.each<[string, () => void]>([
  ['never comes', () => undefined],
  ['fails', () => act(() => player().onFailure())],
  ['breaks later', () => act(() => (player().onReady(), player().onFailure()))],
])('an animation that %s leaves the result to the plate', async (_, fate) => {
  await prefetchAnimation();
  show({ winAnimation });
  fate();
  pass(1200);
  expect(screen.getByText('BATIDA!')).toBeTruthy();
});

test('an animation that cannot be drawn leaves the result to the plate', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.mocked(VectorAnimation).mockImplementation(() => {
    throw new Error('Broken');
  });
  await prefetchAnimation();
  show({ winAnimation }, { elapsedMs: 700 });
  expect(screen.getByText('BATIDA!')).toBeTruthy();
});
