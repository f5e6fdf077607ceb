import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../store/auth.store';
import type { UserAppearance } from '../../store/userRecord';
import { isTileFxId } from '../../table/rules/tileFx';
import { TileFxPreview } from '../../table/TileFxPreview';
import { EdgePressable } from '../../theme/EdgePressable';
import { FeltBand } from '../../theme/FeltBand';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';
import { VipCapsule } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { CosmeticThumb } from '../../theme/player/CosmeticThumb';
import { cosmeticRarity, type CosmeticItem } from '../../store/cosmetics';

const BAND_H = 184;
const AVATAR_SIZE = 148;
const THUMB_SIZE = 96;

interface CosmeticItemPreviewProps {
  item: CosmeticItem;
  appearance: UserAppearance | null;
  onPlay: () => void;
}

interface PictureProps extends CosmeticItemPreviewProps {
  /** Of the full size. */
  share: number;
}

/** An avatar on the player's own ground, or a ground under the own avatar. */
function LookPreview({ item, appearance, share }: PictureProps) {
  const isAvatar = item.category === 'AVATAR';
  return (
    <View style={styles.ring}>
      <AvatarAppearance
        size={AVATAR_SIZE * share}
        avatarUrl={isAvatar ? item.imageUrl : appearance?.avatar?.imageUrl}
        backgroundUrl={isAvatar ? appearance?.background?.imageUrl : item.imageUrl}
        accessibilityLabel={`${item.name}, ${cosmeticRarity(item.rarity).label}`}
      />
    </View>
  );
}

function TitlePreview({ title }: { title: string }) {
  const name = useAuthStore(({ user }) => user?.name) || 'Jogador';
  return (
    <View style={styles.titled}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

const GlowPreview = ({ name, colorHex }: CosmeticItem) => (
  <View
    accessible
    accessibilityRole="image"
    accessibilityLabel={`Prévia do brilho ${name}`}
    style={styles.night}
  >
    <Text style={[styles.name, colorHex && { ...styles.glow, textShadowColor: colorHex }]}>Jogador</Text>
    <VipCapsule />
  </View>
);

function Picture(props: PictureProps) {
  const { item, share, onPlay } = props;
  const { category, name, effectKey, rarity } = item;
  if (category === 'AVATAR' || category === 'AVATAR_BACKGROUND') return <LookPreview {...props} />;
  if (category === 'NAME_GLOW') return <GlowPreview {...item} />;
  if (category === 'TITLE') return <TitlePreview title={name} />;
  if (category === 'TILE_PLACEMENT_FX' && isTileFxId(effectKey))
    return <TileFxPreview effect={effectKey} share={share} />;
  return (
    <>
      <CosmeticThumb {...item} rarityColor={cosmeticRarity(rarity).color} size={THUMB_SIZE * share} />
      {category === 'WIN_ANIMATION' && (
        <EdgePressable accessibilityRole="link" hitSlop={10} onPress={onPlay}>
          <Text style={styles.play}>Ver animação</Text>
        </EdgePressable>
      )}
    </>
  );
}

/** How an item looks on the player, or at the table. */
export function CosmeticItemPreview(preview: CosmeticItemPreviewProps) {
  // On a phone that lies, the name under the picture has to be seen too.
  const isLow = useIsLowWindow();
  const share = isLow ? 0.5 : 1;
  return (
    <FeltBand style={[styles.band, !isLow && styles.column, { height: BAND_H * share }]}>
      <Picture {...preview} share={share} />
    </FeltBand>
  );
}

const styles = StyleSheet.create({
  band: { gap: 12 },
  column: { flexDirection: 'column' },
  ring: {
    borderRadius: AVATAR_SIZE,
    boxShadow: '0 0 0 3px rgba(255,236,190,0.5), 0 6px 12px rgba(0,0,0,0.35)',
  },
  titled: { alignItems: 'center', paddingHorizontal: 20 },
  name: { color: dark.text, fontSize: 32, lineHeight: 40, fontWeight: '800' },
  title: { color: ivory.link, ...typeset.text },
  night: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: dark.bgElev,
  },
  glow: { textShadowRadius: 6, textShadowOffset: { width: 0, height: 0 } },
  play: { color: ivory.link, ...typeset.row, fontWeight: '600' },
});
