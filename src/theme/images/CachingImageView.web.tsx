import { View } from 'react-native';
import type { CachingImageViewProps } from './CachingImageView';

/** The browser's own picture costs a long list far less than React Native's, and is kept by the browser's rules. */
export const CachingImageView = ({
  plan: { source },
  contentFit,
  accessible,
  accessibilityLabel = '',
  onError,
  style,
}: CachingImageViewProps) => (
  <View aria-hidden={!accessible} style={style}>
    <img
      src={typeof source === 'number' ? undefined : source.uri}
      alt={accessibilityLabel}
      draggable={false}
      decoding="async"
      onError={onError}
      style={{ width: '100%', height: '100%', borderRadius: 'inherit', objectFit: contentFit }}
    />
  </View>
);
