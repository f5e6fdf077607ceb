import { Image } from 'react-native';

const WIDE_ASPECT_RATIO = 16 / 9;

/** A picture's address as the server names it, or null when it cannot be loaded safely. */
export function secureRemoteUri(value: unknown): string | null {
  if (typeof value !== 'string') return null;
  const text = value.trim();
  try {
    const { protocol, href } = new URL(text);
    if (protocol === 'http:') return href.replace(/^http:/, 'https:');
    return protocol === 'https:' ? text : null;
  } catch {
    return null;
  }
}

/** Width by height of a picture that is not on screen yet. */
export const resolveRemoteImageAspectRatio = (uri: string): Promise<number> =>
  new Promise((resolve) => {
    Image.getSize(
      uri,
      (width, height) => resolve(width > 0 && height > 0 ? width / height : WIDE_ASPECT_RATIO),
      () => resolve(WIDE_ASPECT_RATIO),
    );
  });

interface BannerRoom {
  windowWidth: number;
  windowHeight: number;
  aspectRatio: number;
  /** Between the window and the card, and between the card and the banner. */
  overlayPadding: number;
  contentPadding: number;
  maxCardWidth: number;
  maxCardHeight: number;
  /** Kept free for what stands below the banner. */
  reservedFooter: number;
}

/** A card that is as wide as its banner. */
export function computeAdaptiveBannerLayout(room: BannerRoom) {
  const { windowWidth, windowHeight, aspectRatio, overlayPadding, contentPadding } = room;
  const isPortrait = aspectRatio < 1;
  const widest = Math.min(
    room.maxCardWidth,
    Math.max(0, windowWidth - 2 * overlayPadding - 2 * contentPadding),
  );
  const highest = Math.max(
    120,
    Math.min(room.maxCardHeight - room.reservedFooter, windowHeight * (isPortrait ? 0.64 : 0.56)),
  );
  const bannerHeight = Math.min(widest / aspectRatio, highest);
  const bannerWidth = isPortrait ? bannerHeight * aspectRatio : widest;
  return { cardWidth: bannerWidth + 2 * contentPadding, bannerWidth, bannerHeight };
}
