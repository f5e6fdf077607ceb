/*
 * Holds the table's score boxes and label delays against the animation documents that the backend
 * serves, so that points are not written beside their frame when either side changes.
 */
import { WIN_ANIMATIONS } from '../../backend/cosmetics/winAnimations';
import { batidaLabelDelayMs, v2ScoreRect } from '../../src/table/motion/batidaDocument';
import { V2_SCORE, V2_SCORE_WIDE } from '../../src/table/motion/batidaStageBoxes';
import { readLottieDocument, type LottieDocument } from '../../src/table/motion/readLottieDocument';

test.each([
  ['noite-de-sao-joao', V2_SCORE, 120],
  ['roda-de-samba', V2_SCORE, 120],
  ['coroa-de-pedras', V2_SCORE_WIDE, 1400],
])('the app writes the points where %s has their frame', (id, place, delayMs) => {
  const animation = WIN_ANIMATIONS.find(({ ref }) => ref.cosmeticId === id);
  // For an unknown id String gives 'undefined', which JSON.parse refuses, so a wrong id fails
  // here.
  const document = readLottieDocument(JSON.parse(String(animation?.document))) as LottieDocument;
  expect(document.layers.filter(({ nm }) => nm === 'Score enclosure')).toHaveLength(1);
  expect([v2ScoreRect(document), batidaLabelDelayMs(document)]).toEqual([place, delayMs]);
});
