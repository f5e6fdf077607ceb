import type { ComponentProps } from 'react';
import { Circle } from 'react-native-svg';

export interface RimProps {
  /** Of the avatar. */
  side: number;
  thickness: number;
}

type Line = Pick<ComponentProps<typeof Circle>, 'r' | 'stroke' | 'strokeWidth' | 'opacity'>;

export const RimRing = ({ side, ...line }: Line & Pick<RimProps, 'side'>) => (
  <Circle cx={side / 2} cy={side / 2} fill="none" {...line} />
);
