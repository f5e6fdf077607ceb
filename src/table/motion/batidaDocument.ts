import { asList, asRecord } from '../../utils/readFields';
import type { WinAnimationRef } from '../rules/types';
import { V2_SCORE, V2_SCORE_WIDE, V2_WIDE_SCORE_READY_FRAME, type CanvasRect } from './batidaStageBoxes';
import type { LottieDocument } from './readLottieDocument';

const BATIDA_WIN_TYPES = ['simples', 'carroca', 'lelo', 'cruzada'];
const TYPE_LAYER = 'TYPE:';

/** The frame around the points, once it has widened. */
const WIDE_CONTOUR = JSON.stringify([
  [-90, -24],
  [90, -24],
  [99, 0],
  [90, 24],
  [-90, 24],
  [-99, 0],
]);
const WIDE_SCALE = [150, 100];
const SCORE_CENTER = [384, 676];

/** The second profile draws the type itself: of its four type layers, only that of this round stays. */
function makeBatidaVariant(document: LottieDocument, winType: string): LottieDocument | null {
  const wanted = TYPE_LAYER + winType;
  if (document.layers.filter(({ nm }) => nm === wanted).length !== 1) return null;
  const layers = document.layers
    .filter(({ nm }) => nm === wanted || !String(nm).startsWith(TYPE_LAYER))
    .map((layer) => (layer.nm === wanted ? { ...layer, hd: false } : layer));
  return { ...document, layers };
}

/** What to play for a round won in this way, or null. */
export function sourceForPresentation(
  profile: WinAnimationRef['animationProfile'],
  document: LottieDocument,
  winType: string,
): LottieDocument | null {
  if (!BATIDA_WIN_TYPES.includes(winType)) return null;
  return profile === 'BATIDA_V1' ? document : makeBatidaVariant(document, winType);
}

interface Keyframe {
  t?: unknown;
  s?: unknown;
}

const keyframesOf = (property: unknown): Keyframe[] => asList(asRecord(property).k);

const isAt = (keyframe: Keyframe | undefined, values: readonly number[]): boolean =>
  values.every((value, index) => asList(keyframe?.s)[index] === value);

function readScoreEnclosure({ layers }: LottieDocument) {
  const found = layers.filter(({ nm }) => nm === 'Score enclosure');
  const { ks, shapes } = found.length === 1 ? found[0] : {};
  const contour = asList(shapes)
    .map(asRecord)
    .find(({ ty, nm }) => ty === 'sh' && nm === 'Contour');
  return {
    scales: keyframesOf(asRecord(ks).s),
    places: keyframesOf(asRecord(ks).p),
    vertices: asRecord(asRecord(contour?.ks).k).v,
  };
}

/** Where the points go: some documents widen the frame around them. */
export function v2ScoreRect(document: LottieDocument): CanvasRect {
  const { scales, places, vertices } = readScoreEnclosure(document);
  const isWide =
    places.length > 1 &&
    isAt(places.at(-1), SCORE_CENTER) &&
    isAt(scales.at(-2), WIDE_SCALE) &&
    JSON.stringify(vertices) === WIDE_CONTOUR;
  return isWide ? V2_SCORE_WIDE : V2_SCORE;
}

/** So long most artworks take to bring up the ground for their texts. */
const LABEL_GROUND_MS = 120;

/** The texts wait until there is something to read them on, or the frame around the points is as wide as they need it. */
export function batidaLabelDelayMs(document: LottieDocument): number {
  if (v2ScoreRect(document) !== V2_SCORE_WIDE) return LABEL_GROUND_MS;
  const { scales, places } = readScoreEnclosure(document);
  const isReadyFrame = ({ t }: Keyframe) => t === V2_WIDE_SCORE_READY_FRAME;
  const isWideThen =
    scales.some((keyframe) => isReadyFrame(keyframe) && isAt(keyframe, WIDE_SCALE)) &&
    places.some((keyframe) => isReadyFrame(keyframe) && isAt(keyframe, SCORE_CENTER));
  return isWideThen ? (V2_WIDE_SCORE_READY_FRAME / document.fr) * 1000 : LABEL_GROUND_MS;
}
