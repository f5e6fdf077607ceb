import type { VectorDocument } from '../../platform/vectorAnimation';
import { asFinite, asList, asRecord } from '../../utils/readFields';

interface LottieLayer {
  nm?: unknown;
  /** The number of a layer, and of the one whose moves it shares. */
  ind?: unknown;
  parent?: unknown;
  hd?: unknown;
  ks?: unknown;
  shapes?: unknown;
}

export interface LottieDocument extends VectorDocument {
  layers: readonly LottieLayer[];
}

const MAX_VALUES = 200_000;
const MAX_DEPTH = 40;
const MAX_NUMBER = 100_000;
const MAX_FRAME_RATE = 120;
const USUAL_FRAME_RATE = 30;

const LAYER_KINDS: readonly unknown[] = [3, 4];
/** Paths, paints and what moves them. Other kinds load files, need fonts or repeat themselves without end. */
const SHAPE_KINDS: readonly unknown[] = [
  ...['gr', 'sh', 'rc', 'el', 'fl', 'st', 'gf', 'gs', 'tr', 'tm', 'rd'],
  ...LAYER_KINDS,
];

function isWithinLimits(document: LottieDocument): boolean {
  let valuesLeft = MAX_VALUES;
  const check = (value: unknown, depth: number): boolean => {
    valuesLeft -= 1;
    if (valuesLeft < 0 || depth > MAX_DEPTH) return false;
    if (typeof value === 'number') return Math.abs(value) <= MAX_NUMBER;
    if (typeof value !== 'object' || value === null) return true;
    if ('ty' in value && !SHAPE_KINDS.includes(value.ty)) return false;
    return Object.values(value).every((part) => check(part, depth + 1));
  };
  return check(document, 0);
}

/** On the phone, a layer that is its own ancestor would stop the app. */
function haveRoots(layers: readonly LottieLayer[]): boolean {
  const parents = new Map(layers.map(({ ind, parent }) => [ind, parent]));
  return layers.every(({ parent }) => {
    let ancestor = parent;
    for (let steps = 0; ancestor !== undefined && steps < MAX_DEPTH; steps += 1)
      ancestor = parents.get(ancestor);
    return ancestor === undefined;
  });
}

/**
 * What of a downloaded animation may be played, or null. It is drawn from its own shapes alone: assets, fonts and
 * whatever else could make a player fetch something stay behind.
 */
export function readLottieDocument(body: unknown): LottieDocument | null {
  const sent = asRecord(body);
  const layers = asList<LottieLayer>(sent.layers);
  const document: LottieDocument = {
    fr: asFinite(sent.fr) || USUAL_FRAME_RATE,
    ip: asFinite(sent.ip) ?? 0,
    op: asFinite(sent.op) ?? 0,
    w: asFinite(sent.w) ?? 0,
    h: asFinite(sent.h) ?? 0,
    layers,
  };
  const { fr, ip, op, w, h } = document;
  const isSound =
    fr >= 1 &&
    fr <= MAX_FRAME_RATE &&
    ip >= 0 &&
    op > ip &&
    w > 0 &&
    h > 0 &&
    layers.length > 0 &&
    layers.every((layer) => LAYER_KINDS.includes(asRecord(layer).ty)) &&
    haveRoots(layers) &&
    isWithinLimits(document);
  return isSound ? document : null;
}
