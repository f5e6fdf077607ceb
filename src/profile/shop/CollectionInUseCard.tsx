import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../store/auth.store';
import { EdgePressable } from '../../theme/EdgePressable';
import { Gradient } from '../../theme/Gradient';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { CosmeticsInventory } from '../../store/cosmetics';

interface CollectionInUseCardProps extends Pick<CosmeticsInventory, 'inventory' | 'loadout' | 'appearance'> {
  onChange: () => void;
}

/** How the others see the player. */
export function CollectionInUseCard({ inventory, loadout, appearance, onChange }: CollectionInUseCardProps) {
  const name = useAuthStore(({ user }) => user?.name);
  const { avatar, background, composedUrl } = appearance ?? {};
  const layers = [avatar?.name, background?.name].filter(Boolean).join(', ');
  const worn = [loadout.titleId, loadout.badgeId].flatMap(
    (id) => inventory.find((item) => item.id === id)?.name ?? [],
  );
  return (
    <View style={styles.card}>
      <Gradient colors={['#1A2420', dark.card]} locations={[0, 0.55]} style={styles.paint} />
      <AvatarAppearance
        size={56}
        avatarUrl={avatar?.imageUrl}
        backgroundUrl={background?.imageUrl}
        composedUrl={composedUrl}
        accessibilityLabel={layers || 'Avatar em uso'}
      />
      <View style={styles.texts}>
        <Text style={styles.label}>Em uso</Text>
        <Text numberOfLines={1} style={styles.name}>
          {name || 'Jogador'}
        </Text>
        <Text numberOfLines={2} style={styles.worn}>
          {worn.join(' · ') || 'Sem título equipado'}
        </Text>
      </View>
      <EdgePressable hitSlop={6} style={styles.change} onPress={onChange}>
        <Text style={styles.changeText}>Personalizar</Text>
      </EdgePressable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 14,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
  },
  paint: { ...StyleSheet.absoluteFill, zIndex: -1, borderRadius: 11 },
  texts: { flex: 1 },
  label: { color: '#9DB3A5', ...typeset.tiny, fontWeight: '600' },
  name: { color: dark.text, ...typeset.label, fontWeight: '800' },
  worn: { color: dark.textSecond, ...typeset.small },
  change: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: dark.greenBright,
  },
  changeText: { color: '#D9F7E3', ...typeset.small, fontWeight: '600' },
});
