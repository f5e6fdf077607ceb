import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import LottieView, { type AnimationObject } from 'lottie-react-native';

/** A drawing that moves, in the Lottie format. */
export interface VectorDocument {
  /** Frames a second. */
  fr: number;
  /** The first frame, and the one after the last. */
  ip: number;
  op: number;
  w: number;
  h: number;
  layers: readonly object[];
}

/** Runs to the end from this frame, a whole number, or stands on it. */
export interface VectorMotion {
  frame: number;
  isPlaying: boolean;
}

export interface VectorAnimationProps {
  source: VectorDocument;
  /** Null stops it where it is. */
  motion: VectorMotion | null;
  onReady: () => void;
  onEnd: () => void;
  onFailure: () => void;
}

/** Only the browser fetches its player when it is first needed. */
export const prepareVectorAnimation = (): void => undefined;

/** Fills its parent. Takes no touches, and screen readers pass it by. */
export function VectorAnimation({ source, motion, onReady, onEnd, onFailure }: VectorAnimationProps) {
  const view = useRef<LottieView>(null);
  useEffect(() => {
    if (!motion) return view.current?.pause();
    const { frame, isPlaying } = motion;
    // Once it has played from a frame, the view refuses every earlier one, unless that is played by itself.
    view.current?.play(frame, isPlaying ? Math.max(frame, Math.floor(source.op) - 1) : frame);
  }, [motion, source]);

  return (
    <LottieView
      ref={view}
      source={source as AnimationObject}
      autoPlay={false}
      loop={false}
      resizeMode="contain"
      // A document that fails while it is drawn would end the app.
      enableSafeModeAndroid
      onAnimationLoaded={onReady}
      onAnimationFinish={(isCancelled) => {
        if (!isCancelled && motion?.isPlaying) onEnd();
      }}
      onAnimationFailure={onFailure}
      aria-hidden
      style={styles.whole}
    />
  );
}

const styles = StyleSheet.create({ whole: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
