import type { ReactNode } from 'react';

/** Browsers have no guide. */
export const UnderUpdateGuide = ({ children }: { children: ReactNode }) => children;
