import type { ReactNode, Ref } from 'react';
import {
  Image,
  ImageBackground,
  StyleSheet,
  useWindowDimensions,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { backgroundCoverFix } from './tokens';

const UPRIGHT: ImageSourcePropType = require('../../assets/images/background.jpg');
const WIDE: ImageSourcePropType = require('../../assets/images/background-wide.jpg');

interface ScreenBackgroundProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  source?: ImageSourcePropType;
  /** The club screens have a plain ground. */
  variant?: 'default' | 'vip';
  /** For a screen that is measured or captured as a whole, its ground included. */
  hostRef?: Ref<View>;
}

export function ScreenBackground({
  children,
  style,
  source,
  variant = 'default',
  hostRef,
}: ScreenBackgroundProps) {
  const { width, height } = useWindowDimensions();
  const picture = source ?? (width > height ? WIDE : UPRIGHT);

  if (variant === 'vip')
    return (
      <View ref={hostRef} collapsable={hostRef ? false : undefined} style={[styles.root, styles.vip, style]}>
        {children}
      </View>
    );

  if (hostRef)
    return (
      <View ref={hostRef} collapsable={false} style={[styles.root, style]}>
        <Image source={picture} resizeMode="cover" fadeDuration={0} style={styles.picture} />
        {children}
      </View>
    );

  return (
    <ImageBackground
      source={picture}
      resizeMode="cover"
      fadeDuration={0}
      // A browser would show it in its own size.
      imageStyle={styles.picture}
      style={[styles.root, backgroundCoverFix, style]}
    >
      {children}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1, minHeight: 0, position: 'relative', overflow: 'hidden', backgroundColor: '#0a1f0a' },
  vip: { backgroundColor: '#080F1C' },
  picture: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
});
