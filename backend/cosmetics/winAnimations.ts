import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import type { WinAnimationRef } from '../../src/table/rules/types';

const IDS = ['batida-seca', 'sol-da-vila', 'noite-de-sao-joao', 'roda-de-samba', 'coroa-de-pedras'] as const;

export type WinAnimationId = (typeof IDS)[number];

/** What the service reads of a Lottie document. */
interface LottieDocument {
  fr: number;
  ip: number;
  op: number;
  layers: readonly { nm: string }[];
  markers: readonly { cm: string; tm: number }[];
}

interface WinAnimation {
  ref: WinAnimationRef;
  /** As it is sent. */
  document: Buffer;
  /** The picture for players who want less motion. */
  poster: Buffer | null;
}

const FOLDER = path.join(__dirname, 'animations');

const read = (file: string): Buffer | null => {
  const place = path.join(FOLDER, file);
  return existsSync(place) ? readFileSync(place) : null;
};

/** None when its document is missing: clients would ask for it again and again. */
function load(id: WinAnimationId): WinAnimation[] {
  const document = read(`${id}.json`);
  if (!document) return [];
  const { fr, ip, op, layers, markers } = JSON.parse(document.toString()) as LottieDocument;
  const sha256 = createHash('sha256').update(document).digest('hex');
  const ref: WinAnimationRef = {
    cosmeticId: id,
    // Clients keep what they have loaded, so other bytes are another version.
    versionId: `${id}-${sha256.slice(0, 12)}`,
    sha256,
    animationProfile: layers.some(({ nm }) => nm.startsWith('TYPE:')) ? 'BATIDA_V2' : 'BATIDA_V1',
    durationMs: Math.round(((op - ip) / fr) * 1000),
    posterFrame: markers.find(({ cm }) => cm === 'poster')?.tm ?? 0,
    format: 'lottie',
  };
  return [{ ref, document, poster: read(`${id}.png`) }];
}

export const WIN_ANIMATIONS: readonly WinAnimation[] = IDS.flatMap(load);

export const winAnimationRef = (id?: WinAnimationId): WinAnimationRef | undefined =>
  WIN_ANIMATIONS.find(({ ref }) => ref.cosmeticId === id)?.ref;
