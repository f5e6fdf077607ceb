/** What lies above what, lowest first. */
export const LAYERS = {
  bottomNavigation: 200,
  toasts: 9999,
} as const;
