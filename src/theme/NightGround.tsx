import type { ReactNode } from 'react';
import { Gradient } from './Gradient';
import { screenColumnStyle } from './layout';

/** The ground of the lobby and of the screens around the player's account. */
export const NightGround = ({ children }: { children: ReactNode }) => (
  <Gradient
    colors={['#16241B', '#0D1513', '#0A0E10']}
    locations={[0, 0.34, 0.7]}
    start={{ x: 0.3, y: 0 }}
    end={{ x: 0.7, y: 1 }}
    style={screenColumnStyle}
  >
    {children}
  </Gradient>
);
