import type { ReactNode } from 'react';
import { create } from 'zustand';
import { Coverable } from '../platform/coverable';

const useIsGuideOpen = create<boolean>(() => false);

export const noteGuideOpen = (isOpen: boolean): void => useIsGuideOpen.setState(isOpen, true);

/** What the guide of an update lies over. */
export const UnderUpdateGuide = ({ children }: { children: ReactNode }) => (
  <Coverable isCovered={useIsGuideOpen()}>{children}</Coverable>
);
