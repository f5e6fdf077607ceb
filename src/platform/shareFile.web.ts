import type { shareFile as shareOnPhone } from './shareFile';

/** Browsers save a picture by themselves. */
export const shareFile = null as typeof shareOnPhone;
