import type { ReactNode } from 'react';
import { Coverable } from '../platform/coverable';
import { useIsUpdateGuideOpen } from './apk/updateGuide.store';

/** For a screen reader, what the guide of an update lies over is not there. */
export const UnderUpdateGuide = ({ children }: { children: ReactNode }) => (
  <Coverable isCovered={useIsUpdateGuideOpen()}>{children}</Coverable>
);
