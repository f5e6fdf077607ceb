import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { usePlayerLevel } from '../../store/usePlayerMatchStats';
import type { UserRecord } from '../../store/userRecord';
import { EdgePressable } from '../../theme/EdgePressable';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';
import { GlowName } from '../../theme/player/GlowName';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { playerLevelText } from '../../utils/playerLevel';

interface TopBarPlayerProps {
  user: UserRecord | null | undefined;
  nameGlow: string | null;
  onPress?: () => void;
}

/** Below this the money needs the room of the name. */
const NAME_MIN_WINDOW_WIDTH = 350;

export function TopBarPlayer({ user, nameGlow, onPress }: TopBarPlayerProps) {
  const hasRoomForName = useWindowDimensions().width >= NAME_MIN_WINDOW_WIDTH;
  const name = user?.name || 'Jogador';
  const levelText = playerLevelText(usePlayerLevel(), user);
  const avatarUrl = user?.appearance?.avatar?.imageUrl;

  const content = (
    <>
      <View style={styles.ring}>
        <AvatarAppearance
          fill
          avatarUrl={avatarUrl}
          backgroundUrl={user?.appearance?.background?.imageUrl}
          composedUrl={avatarUrl ? undefined : user?.avatar}
          accessibilityLabel={user?.name ? `Avatar de ${user.name}` : 'Avatar'}
        />
      </View>
      {hasRoomForName && (
        <View style={styles.texts}>
          <GlowName name={name} glow={nameGlow} style={styles.name} />
          <Text numberOfLines={1} style={styles.level}>
            {levelText}
          </Text>
        </View>
      )}
    </>
  );

  return (
    <View style={styles.room}>
      {onPress ? (
        <EdgePressable
          accessibilityLabel={`Perfil de ${name}, ${levelText}`}
          hitSlop={3}
          style={styles.block}
          clicks
          onPress={onPress}
        >
          {content}
        </EdgePressable>
      ) : (
        <View style={styles.block}>{content}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // What stands beside it leaves as much.
  room: { flex: 1, flexDirection: 'row' },
  block: { flexShrink: 1, minWidth: 38, flexDirection: 'row', alignItems: 'center', gap: 8 },
  ring: {
    width: 38,
    height: 38,
    borderRadius: 19,
    borderWidth: 2,
    borderColor: dark.greenBright,
    backgroundColor: dark.card,
  },
  texts: { flexShrink: 1, minWidth: 0 },
  name: { color: dark.text, ...typeset.row, fontWeight: '800' },
  level: { color: dark.greenBright, ...typeset.tiny, fontWeight: '600' },
});
