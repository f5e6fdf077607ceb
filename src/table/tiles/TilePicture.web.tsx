import type { TilePictureProps } from './TilePicture';

/** A plain picture. React Native's own is drawn three times and measured, which adds up over a full board. */
export const TilePicture = ({ source, box: { short, long }, rotationDeg = 0 }: TilePictureProps) => (
  <img
    alt=""
    src={(source as { uri: string } | undefined)?.uri}
    style={{
      width: short,
      height: long,
      flexShrink: 0,
      pointerEvents: 'none',
      transform: rotationDeg === 0 ? undefined : `rotate(${rotationDeg}deg)`,
    }}
  />
);
