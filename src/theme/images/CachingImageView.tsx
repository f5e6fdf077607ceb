import { Image } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';
import type { CachedImagePlan } from './planCachedImage';

export type ContentFit = 'cover' | 'contain' | 'fill' | 'none' | 'scale-down';

export interface CachingImageViewProps {
  plan: Exclude<CachedImagePlan, { kind: 'empty' }>;
  contentFit: ContentFit;
  onError: () => void;
  style?: StyleProp<ImageStyle>;
  accessible: boolean;
  accessibilityLabel?: string;
}

export const CachingImageView = ({ plan, accessible, ...image }: CachingImageViewProps) => (
  <Image
    {...image}
    source={plan.source}
    cachePolicy={plan.cachePolicy}
    recyclingKey={plan.recyclingKey}
    accessible={accessible}
    importantForAccessibility={accessible ? 'auto' : 'no-hide-descendants'}
  />
);
