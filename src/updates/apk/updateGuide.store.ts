import { create } from 'zustand';

/** Whether the guide of an update lies over the screens. */
export const useIsUpdateGuideOpen = create<boolean>(() => false);
