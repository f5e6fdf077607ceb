/*
 * Loads each win animation that the backend offers into the app's cache and then asks the table
 * for a plan for each of four ways to win. The plans are resolved only once the cache reports all
 * animations ready, as an earlier question could find one still loading.
 */
import { WIN_ANIMATIONS } from '../../backend/cosmetics/winAnimations';
import type { RoundBanner } from '../../src/table/rules/resultTypes';
import type { GamePlayer } from '../../src/table/rules/types';
import { launchApp } from '../helpers/launchApp';
import { windUntil } from '../helpers/launchPlayer';
import { startTestBackend, type TestBackend } from '../helpers/startTestBackend';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.close());

test('every animation of the service plays, however the round was won', async () => {
  const app = launchApp(backend);
  await app.signIn({ email: backend.ana.email });
  const { hasReadyWinAnimation, prefetchEquippedWinAnimations } =
    require('../../src/table/motion/winAnimationCache') as typeof import('../../src/table/motion/winAnimationCache');
  const { resolveCosmeticPlan } =
    require('../../src/table/motion/resolveCosmeticPlan') as typeof import('../../src/table/motion/resolveCosmeticPlan');

  const refs = WIN_ANIMATIONS.map(({ ref }) => ref);
  // With an empty list the checks below would pass without having tried anything.
  expect(refs.length).toBeGreaterThan(0);
  prefetchEquippedWinAnimations(refs.map((winAnimation) => ({ winAnimation }) as GamePlayer));
  await windUntil(() => refs.every(hasReadyWinAnimation));

  const ways = ['simples', 'carroca', 'lelo', 'cruzada'];
  const plans = refs.flatMap((winAnimation) =>
    ways.map((winType) => {
      const winEventKey = `${winAnimation.versionId}:${winType}`;
      return [
        winEventKey,
        resolveCosmeticPlan({ winAnimation, winType, winEventKey } as RoundBanner, false) !== null,
      ];
    }),
  );
  // Compares the failed pairs and not a bare boolean, so that a failure names the version and the
  // way to win.
  expect(plans.filter(([, isPlayed]) => !isPlayed)).toEqual([]);
});
