import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CachedImage } from '../../theme/images/CachedImage';
import { dark } from '../../theme/tokens';
import { choosePromoImages } from '../model/promoImage';
import type { HomePromo } from '../rooms/gameConfig';

const ASPECT_RATIO = 4;
const BORDER = 1;

/** Takes no room when no picture loads. */
export function HomeLobbyPromoBanner({ promo }: { promo: HomePromo }) {
  // The picture waits for it, so that a phone does not load the one for wide screens first.
  const [width, setWidth] = useState(-1);
  const images = width < 0 ? [] : choosePromoImages(promo, width);

  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {images.reduceRight<ReactNode>(
        (fallback, uri) => (
          <CachedImage
            source={{ uri }}
            contentFit="contain"
            accessibilityLabel="Promoção"
            fallback={fallback}
            style={[styles.banner, { height: (width - 2 * BORDER) / ASPECT_RATIO + 2 * BORDER }]}
          />
        ),
        null,
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { width: '100%', borderRadius: 12, borderWidth: BORDER, borderColor: dark.border },
});
