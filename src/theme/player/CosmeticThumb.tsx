import { useEffect, useState } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { apiUrl } from '../../services/api';
import { isBuiltInApiAddress } from '../../services/endpoints';
import { fetchImageDataUri } from '../../services/fetchImageDataUri';
import { useWhenLineIsBack } from '../../services/useWhenLineIsBack';
import { CachedImage } from '../images/CachedImage';
import { Text } from '../Text';
import { dark } from '../tokens';
import type { CosmeticItem } from '../../store/cosmetics';

type Picture = Pick<CosmeticItem, 'hasImage' | 'imageUrl' | 'imageAuth'>;

interface CosmeticThumbProps extends Picture, Pick<CosmeticItem, 'category' | 'iconText'> {
  /** Of the border. */
  rarityColor?: string;
  size?: number;
  /** Without a frame and a ground, for a place that has them. */
  isBare?: boolean;
  style?: { marginVertical: number };
}

const CATEGORY_DRAWINGS = new Map<string, ImageSourcePropType>([
  ['AVATAR', require('../../../assets/club/avatar.png')],
  ['AVATAR_BACKGROUND', require('../../../assets/club/fundo.png')],
  ['TITLE', require('../../../assets/club/titulo.png')],
  ['BADGE', require('../../../assets/club/emblema.png')],
  ['REACTION', require('../../../assets/club/reacao.png')],
  ['WIN_ANIMATION', require('../../../assets/club/batida.png')],
  ['NAME_GLOW', require('../../../assets/club/brilho.png')],
  ['TILE_PLACEMENT_FX', require('../../../assets/club/colocacao.png')],
]);

/** Null while there is none to show. A token goes to the own service alone, whatever address an item names. */
function usePictureUri({ hasImage, imageUrl, imageAuth }: Picture) {
  const address = hasImage && imageUrl ? apiUrl(imageUrl) : null;
  const isPrivate = imageAuth && address !== null && isBuiltInApiAddress(address);
  const [fetched, setFetched] = useState<{ address: string; uri: string } | null>(null);
  const [failed, setFailed] = useState<string | null>(null);
  useWhenLineIsBack(failed !== null, () => setFailed(null));
  const hasFailed = failed === address;

  useEffect(() => {
    if (!isPrivate || hasFailed) return undefined;
    const request = new AbortController();
    fetchImageDataUri(address, request.signal)
      .then((uri) => {
        if (!request.signal.aborted) setFetched({ address, uri });
      })
      .catch(() => {
        if (!request.signal.aborted) setFailed(address);
      });
    return () => request.abort();
  }, [address, isPrivate, hasFailed]);

  if (!isPrivate) return { uri: address, isPrivate };
  return { uri: fetched?.address === address ? fetched.uri : null, isPrivate };
}

interface GlyphProps {
  text: string;
  category: string;
  size: number;
  isBare: boolean;
}

function Glyph({ text, category, size, isBare }: GlyphProps) {
  const drawing = CATEGORY_DRAWINGS.get(category);
  const length = isBare ? size : size * 0.7;
  if (!text && drawing) return <Image source={drawing} style={{ width: length, height: length }} />;
  return (
    <Text numberOfLines={1} style={[styles.glyph, { fontSize: size * (text.length === 2 ? 0.34 : 0.42) }]}>
      {text || '•'}
    </Text>
  );
}

/** The small picture of a shop item. What it shows is said by the text beside it. */
export function CosmeticThumb({
  category,
  iconText,
  rarityColor = 'rgba(255,255,255,0.2)',
  size = 48,
  isBare = false,
  style,
  ...picture
}: CosmeticThumbProps) {
  const { uri, isPrivate } = usePictureUri(picture);
  const isRound = category === 'AVATAR' || category === 'AVATAR_BACKGROUND';
  const borderRadius = isRound ? size / 2 : Math.max(10, Math.round(size * 0.22));
  const frame = [
    styles.frame,
    { width: size, height: size, borderRadius, borderColor: rarityColor },
    isBare && styles.bare,
    style,
  ];
  const glyph = (
    <View aria-hidden style={frame}>
      <Glyph text={iconText.trim().slice(0, 2)} category={category} size={size} isBare={isBare} />
    </View>
  );
  if (!uri) return glyph;
  return (
    <CachedImage
      source={{ uri }}
      scope={isPrivate ? 'private' : 'public'}
      accessible={false}
      contentFit={category === 'AVATAR' ? 'contain' : 'cover'}
      fallback={glyph}
      style={frame}
    />
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    backgroundColor: dark.bgElev,
  },
  bare: { borderWidth: 0, backgroundColor: 'transparent' },
  glyph: { color: dark.text, fontWeight: '800' },
});
