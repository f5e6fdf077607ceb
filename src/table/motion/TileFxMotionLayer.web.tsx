import type { RefObject } from 'react';
import type { TileFxMotionLayerProps } from './TileFxMotionLayer';
import { usePassingMotion } from './usePassingMotion';

/** A plain drawing that moves itself: views around it and its marks would cost a frame when a tile lands. */
export function TileFxMotionLayer({ layer, ms, isSlowing, onDone }: TileFxMotionLayerProps) {
  const { ref } = usePassingMotion({ durationMs: ms, isSlowing, ...layer.course }, 0, onDone);
  return (
    <svg
      ref={ref as unknown as RefObject<SVGSVGElement>}
      viewBox="-112 -112 224 224"
      style={{ position: 'absolute', inset: 0, opacity: 0 }}
    >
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
