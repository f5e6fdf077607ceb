import { create } from 'zustand';

/** How many of them wait to be shown. Other rooms let them go first, and need not know where they come from. */
export const useFirstInLineStore = create(() => ({ achievements: 0, challenges: 0 }));
