import { useState } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { useWhenLineIsBack } from '../../services/useWhenLineIsBack';
import { mediaUri } from './mediaUri';

export const DEFAULT_AVATAR_SOURCE: ImageSourcePropType = require('../../../assets/images/domino-classico.png');
export const DEFAULT_AVATAR_BACKGROUND = '#16232d';

interface AvatarPictures {
  /** A bought figure on a bought ground. */
  avatarUrl?: string | null;
  backgroundUrl?: string | null;
  /** A photo, or both of the above in one picture. */
  composedUrl?: string | null;
}

interface AvatarAppearanceProps extends AvatarPictures {
  size?: number;
  /** Takes the size of the parent. */
  fill?: boolean;
  /** For parents in which an absolute layer gets no size of its own. */
  fitContainer?: boolean;
  accessibilityLabel?: string;
}

type Layer = 'avatar' | 'background' | 'composed';

function AvatarLayers({
  avatar,
  background,
  composed,
  fitContainer,
}: Record<Layer, string | null> & { fitContainer: boolean }) {
  const [failed, setFailed] = useState<readonly Layer[]>([]);
  useWhenLineIsBack(failed.length > 0, () => setFailed([]));
  const loadable = (layer: Layer, address: string | null) => (failed.includes(layer) ? null : address);
  const shownAvatar = loadable('avatar', avatar);
  const shownComposed = shownAvatar ? null : loadable('composed', composed);
  const shownBackground = shownComposed ? null : loadable('background', background);

  const style = [StyleSheet.absoluteFill, fitContainer && styles.fitted];
  const picture = (layer: Layer, uri: string | null, resizeMode: 'cover' | 'contain') =>
    uri && (
      <Image
        key={layer}
        source={{ uri }}
        resizeMode={resizeMode}
        onError={() => setFailed((layers) => [...layers, layer])}
        style={style}
      />
    );

  return (
    <>
      {picture('background', shownBackground, 'cover')}
      {picture('avatar', shownAvatar, 'contain')}
      {picture('composed', shownComposed, 'cover')}
      {!shownAvatar && !shownComposed && (
        // A packaged picture would bring its own size.
        <Image
          source={DEFAULT_AVATAR_SOURCE}
          resizeMode="contain"
          style={[StyleSheet.absoluteFill, styles.fitted]}
        />
      )}
    </>
  );
}

export function AvatarAppearance({
  size = 48,
  fill = false,
  fitContainer = false,
  avatarUrl,
  backgroundUrl,
  composedUrl,
  accessibilityLabel,
}: AvatarAppearanceProps) {
  const addresses = {
    avatar: mediaUri(avatarUrl),
    background: mediaUri(backgroundUrl),
    composed: mediaUri(composedUrl),
  };
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={accessibilityLabel}
      style={[styles.frame, fill ? styles.filling : { width: size, height: size, borderRadius: size / 2 }]}
    >
      {/* A new address gives each layer another chance. */}
      <AvatarLayers key={Object.values(addresses).join(' ')} {...addresses} fitContainer={fitContainer} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', backgroundColor: DEFAULT_AVATAR_BACKGROUND },
  filling: { width: '100%', height: '100%', borderRadius: 999 },
  fitted: { width: '100%', height: '100%' },
});
