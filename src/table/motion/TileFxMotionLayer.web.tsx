import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { guardTableAnimation } from '../tableGuards';
import type { TileFxMotionLayerProps } from './TileFxMotionLayer';
import { SLOWING_CSS } from './tileTimings';

/** The browser moves the drawing by itself. With `Animated` each frame would work through all its layers. */
export function TileFxMotionLayer({ layer, ms, isSlowing = false, onDone }: TileFxMotionLayerProps) {
  const ref = useRef<SVGSVGElement>(null);
  const finish = useEffectEvent(() => onDone?.());
  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const frames = layer.keys.map(({ t, alpha, scale, turn }) => ({
          offset: t,
          opacity: alpha,
          transform: `rotate(${turn}deg) scale(${scale})`,
        }));
        const motion = ref.current!.animate(frames, {
          duration: ms,
          easing: isSlowing ? SLOWING_CSS : 'linear',
        });
        motion.onfinish = finish;
        return () => motion.cancel();
      }),
    [layer, ms, isSlowing],
  );
  return (
    <svg ref={ref} viewBox="-112 -112 224 224" style={{ position: 'absolute', inset: 0, opacity: 0 }}>
      {layer.ink.map(({ width, fill = 'none', ...mark }, index) => (
        <path
          key={index}
          {...mark}
          fill={fill}
          strokeWidth={width}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      ))}
    </svg>
  );
}
