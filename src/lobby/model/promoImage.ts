import type { HomePromo } from '../rooms/gameConfig';
import { secureRemoteUri } from './remoteImage';

const NARROW_BELOW = 520;

/** The pictures for a banner of this width: each is shown when the one before it does not load. */
export function choosePromoImages({ imageUrl, imageUrlMobile }: HomePromo, width: number): string[] {
  const wide = secureRemoteUri(imageUrl);
  const narrow = secureRemoteUri(imageUrlMobile);
  if (!wide) return [];
  return narrow && width > 0 && width < NARROW_BELOW ? [narrow, wide] : [wide];
}
