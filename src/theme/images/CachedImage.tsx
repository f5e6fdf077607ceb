import { useState, type ReactNode } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { useWhenLineIsBack } from '../../services/useWhenLineIsBack';
import { CachingImageView, type ContentFit } from './CachingImageView';
import { planCachedImage, type CachedImageRequest } from './planCachedImage';

interface CachedImageProps extends CachedImageRequest {
  contentFit?: ContentFit;
  style?: StyleProp<ImageStyle>;
  accessibilityLabel?: string;
  /** Can be part of a picture of the screen: Android paints those without what its cache keeps on the graphics card. */
  isCapturable?: boolean;
  /** Decoration is kept from screen readers. */
  accessible?: boolean;
  /** Stands in for a picture that is missing or does not load. */
  fallback?: ReactNode;
  onError?: () => void;
}

export function CachedImage({
  source,
  version,
  scope,
  ownerId,
  contentFit = 'cover',
  accessible = true,
  fallback = null,
  onError,
  ...view
}: CachedImageProps) {
  const [failedKey, setFailedKey] = useState<string | null>(null);
  useWhenLineIsBack(failedKey !== null, () => setFailedKey(null));
  const plan = planCachedImage({ source, version, scope, ownerId });
  if (plan.kind === 'empty' || plan.recyclingKey === failedKey) return fallback;
  return (
    <CachingImageView
      {...view}
      plan={plan}
      contentFit={contentFit}
      accessible={accessible}
      onError={() => {
        setFailedKey(plan.recyclingKey);
        onError?.();
      }}
    />
  );
}
