import { useEffect, useState } from 'react';
import { prepareVectorAnimation } from '../../platform/vectorAnimation';
import { api } from '../../services/api';
import { readLottieDocument, type LottieDocument } from './readLottieDocument';
import { assetPath } from './winAnimationCache';

async function fetchDocument(versionId: string, signal: AbortSignal): Promise<LottieDocument> {
  const { data } = await api.get(assetPath(versionId, 'lottie'), { signal, tellsOwnErrors: true });
  const document = readLottieDocument(data);
  if (!document) throw new Error('Not fit to be played');
  return document;
}

/** The file of a shop item, or why there is none to play. */
export function useWinAnimation(versionId: string | undefined) {
  const [document, setDocument] = useState<LottieDocument | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => {
    if (!versionId) return undefined;
    prepareVectorAnimation();
    const question = new AbortController();
    fetchDocument(versionId, question.signal).then(
      (answer) => !question.signal.aborted && setDocument(answer),
      () => !question.signal.aborted && setHasFailed(true),
    );
    return () => question.abort();
  }, [versionId]);
  if (!versionId) return { document, error: 'Esta animação ainda não tem arquivo.' };
  return { document, error: hasFailed ? 'Não foi possível abrir a prévia.' : '' };
}
