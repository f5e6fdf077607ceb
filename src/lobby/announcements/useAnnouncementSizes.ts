import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { dialogMaxW } from '../../theme/layout';
import { spacing } from '../../theme/tokens';
import {
  computeAdaptiveBannerLayout,
  resolveRemoteImageAspectRatio,
  secureRemoteUri,
} from '../model/remoteImage';

/** The sizes of an announcement's card, which follows its banner once the size of that is known. */
export function useAnnouncementSizes(bannerUrl: string) {
  const { width: windowWidth, height: windowHeight } = useWindowDimensions();
  const [hasFailed, setHasFailed] = useState(false);
  const [aspectRatio, setAspectRatio] = useState<number | null>(null);
  const uri = hasFailed ? null : secureRemoteUri(bannerUrl);

  useEffect(() => {
    if (uri) void resolveRemoteImageAspectRatio(uri).then(setAspectRatio);
  }, [uri]);

  const maxCardWidth = dialogMaxW(560, 420, 560);
  const maxHeight = Math.min(windowHeight * 0.82, 720);
  const layout =
    uri && aspectRatio
      ? computeAdaptiveBannerLayout({
          windowWidth,
          windowHeight,
          aspectRatio,
          overlayPadding: spacing.xl,
          contentPadding: spacing.lg,
          maxCardWidth,
          maxCardHeight: maxHeight,
          reservedFooter: 200,
        })
      : null;

  return {
    card: { width: layout?.cardWidth ?? Math.min(maxCardWidth, windowWidth * 0.94), maxHeight },
    banner: uri
      ? {
          uri,
          size: layout && { width: layout.bannerWidth, height: layout.bannerHeight },
          onError: () => setHasFailed(true),
        }
      : null,
  };
}
