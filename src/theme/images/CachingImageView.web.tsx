import { Image, type ImageResizeMode } from 'react-native';
import type { CachingImageViewProps, ContentFit } from './CachingImageView';

export function contentFitToResizeMode(contentFit: ContentFit): ImageResizeMode {
  if (contentFit === 'fill') return 'stretch';
  if (contentFit === 'none') return 'center';
  return contentFit === 'scale-down' ? 'contain' : contentFit;
}

/** The browser keeps pictures by its own rules. */
export const CachingImageView = ({ plan, contentFit, accessible, ...image }: CachingImageViewProps) => (
  <Image
    {...image}
    source={plan.source}
    resizeMode={contentFitToResizeMode(contentFit)}
    aria-hidden={!accessible}
  />
);
