import type { EventArg, NavigationAction } from '@react-navigation/native';

export type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>;

/** Who keeps a player in place knows the session and the dialogs. That comes after the first text, and is hung in here. */
export const stepGuard: { refuse?: (event: Removal) => void } = {};
