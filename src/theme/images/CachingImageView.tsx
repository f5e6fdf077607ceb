import { Image } from 'expo-image';
import { Image as PlainImage, type ImageStyle, type StyleProp } from 'react-native';
import type { CachedImagePlan } from './planCachedImage';

export type ContentFit = 'cover' | 'contain' | 'fill' | 'none' | 'scale-down';

export interface CachingImageViewProps {
  plan: Exclude<CachedImagePlan, { kind: 'empty' }>;
  contentFit: ContentFit;
  onError: () => void;
  style?: StyleProp<ImageStyle>;
  accessible: boolean;
  accessibilityLabel?: string;
  isCapturable?: boolean;
}

export function CachingImageView({
  plan,
  accessible,
  contentFit,
  isCapturable,
  ...rest
}: CachingImageViewProps) {
  const importantForAccessibility = accessible ? 'auto' : 'no-hide-descendants';
  const image = { ...rest, source: plan.source, accessible, importantForAccessibility } as const;
  // Else Android holds each picture in its full size, however small it is drawn.
  if (isCapturable)
    return <PlainImage {...image} resizeMethod="resize" style={[image.style, { objectFit: contentFit }]} />;
  return (
    <Image
      {...image}
      contentFit={contentFit}
      cachePolicy={plan.cachePolicy}
      recyclingKey={plan.recyclingKey}
    />
  );
}
