import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { AnimationItem } from 'lottie-web';
import type { VectorAnimationProps } from './vectorAnimation';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** The player that runs no code out of a document. */
const loadPlayer = () => import('lottie-web/build/player/lottie_light');

/** To draw a document keeps the page busy: movements that begin at the same time come first. */
const BEGIN_AFTER_MS = 50;

export function prepareVectorAnimation(): void {
  loadPlayer().catch(() => undefined);
}

/** Fills its parent. Takes no touches, and screen readers pass it by. */
export function VectorAnimation({ source, motion, onReady, onEnd, onFailure }: VectorAnimationProps) {
  const box = useRef<HTMLDivElement>(null);
  const [player, setPlayer] = useState<AnimationItem | null>(null);
  const reportReady = useEffectEvent(() => onReady());
  const reportEnd = useEffectEvent(() => onEnd());
  const reportFailure = useEffectEvent(() => onFailure());

  useEffect(() => {
    let item: AnimationItem | undefined;
    let isGone = false;
    const start = async () => {
      const [{ default: lottie }] = await Promise.all([loadPlayer(), pause(BEGIN_AFTER_MS)]);
      if (isGone || !box.current) return;
      item = lottie.loadAnimation({
        container: box.current,
        renderer: 'svg',
        loop: false,
        autoplay: false,
        // The player writes into what it plays.
        animationData: structuredClone(source),
      });
      // What fails before this line is heard by nobody: then it never becomes ready.
      item.addEventListener('DOMLoaded', () => {
        setPlayer(item ?? null);
        reportReady();
      });
      item.addEventListener('complete', () => reportEnd());
      item.addEventListener('error', () => reportFailure());
    };
    start().catch(() => reportFailure());
    return () => {
      isGone = true;
      item?.destroy();
    };
  }, [source]);

  useEffect(() => {
    if (!motion) player?.pause();
    else if (motion.isPlaying) player?.playSegments([motion.frame, source.op], true);
    // Counted from where it last played from.
    else player?.goToAndStop(motion.frame - player.firstFrame, true);
  }, [player, motion, source]);

  return <div ref={box} aria-hidden style={{ position: 'absolute', inset: 0, pointerEvents: 'none' }} />;
}
