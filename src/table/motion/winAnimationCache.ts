import { prepareVectorAnimation } from '../../platform/vectorAnimation';
import { api, apiPathSegment } from '../../services/api';
import { fetchImageDataUri } from '../../services/fetchImageDataUri';
import type { GamePlayer, WinAnimationRef } from '../rules/types';
import { readLottieDocument, type LottieDocument } from './readLottieDocument';

interface HeldVersion {
  ref: WinAnimationRef;
  /** A data address. Null when there is none, undefined until it has been asked for. */
  poster?: string | null;
}

interface WinAnimationAsset {
  document: LottieDocument;
  poster: string | null;
}

const MAX_VERSIONS = 8;
const ASSET_TIMEOUT_MS = 8000;

/** By version id, in the order in which they came first. */
const versions = new Map<string, HeldVersion>();
/** By digest. Null for one that is not fit to be played: the same bytes are not fetched again. */
const documents = new Map<string, LottieDocument | null>();
const loading = new Set<string>();
/** Rounds whose result was shown before their animation was there. */
const lateEvents = new Set<string>();

export const assetPath = (versionId: string, kind: string): string =>
  `/cosmetics/assets/${apiPathSegment(versionId)}/${kind}`;

function remember(ref: WinAnimationRef): void {
  versions.set(ref.versionId, { ...versions.get(ref.versionId), ref });
  const [oldest] = versions.keys();
  if (versions.size > MAX_VERSIONS) versions.delete(oldest);
  const digests = new Set([...versions.values()].map((held) => held.ref.sha256));
  for (const digest of documents.keys()) if (!digests.has(digest)) documents.delete(digest);
}

const needsPoster = ({ animationProfile, versionId }: WinAnimationRef): boolean =>
  animationProfile === 'BATIDA_V1' && versions.get(versionId)?.poster === undefined;

async function load(ref: WinAnimationRef): Promise<void> {
  const { versionId, sha256 } = ref;
  if (!documents.has(sha256)) {
    const { data } = await api.get(assetPath(versionId, 'lottie'), { timeout: ASSET_TIMEOUT_MS });
    if (typeof data !== 'object' || data === null) return;
    documents.set(sha256, readLottieDocument(data));
  }
  remember(ref);
  if (!needsPoster(ref)) return;
  const poster = await fetchImageDataUri(assetPath(versionId, 'poster')).catch(() => null);
  const held = versions.get(versionId);
  if (held) held.poster = poster;
}

function prefetchWinAnimation(ref: WinAnimationRef): void {
  const { versionId, sha256 } = ref;
  const isHeld = versions.get(versionId)?.ref.sha256 === sha256;
  if (loading.has(versionId) || (isHeld && !needsPoster(ref))) return;
  prepareVectorAnimation();
  loading.add(versionId);
  // What fails is asked for again with the next state of the table.
  load(ref)
    .catch(() => undefined)
    .finally(() => loading.delete(versionId));
}

/** Fetches the animations of all who could win, while the round is played. */
export function prefetchEquippedWinAnimations(players: readonly GamePlayer[]): void {
  for (const { winAnimation } of players) if (winAnimation) prefetchWinAnimation(winAnimation);
}

function findAsset({ versionId, sha256 }: WinAnimationRef): WinAnimationAsset | null {
  const held = versions.get(versionId);
  const document = held?.ref.sha256 === sha256 && documents.get(sha256);
  return document ? { document, poster: held.poster ?? null } : null;
}

export const hasReadyWinAnimation = (ref: WinAnimationRef | null | undefined): boolean =>
  Boolean(ref && findAsset(ref));

/** A result that has begun without its animation stays without it, also when it is drawn anew. */
export function takePresentationAsset(winEventKey: string, ref: WinAnimationRef): WinAnimationAsset | null {
  const asset = lateEvents.has(winEventKey) ? null : findAsset(ref);
  if (!asset) lateEvents.add(winEventKey);
  return asset;
}
