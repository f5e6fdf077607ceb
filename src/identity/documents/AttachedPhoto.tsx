import { useState } from 'react';
import { Image, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconX } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { KycPreparedPhoto } from './kycPhoto';

interface AttachedPhotoProps {
  photo: KycPreparedPhoto;
  /** What it shows. */
  label: string;
  isRound?: boolean;
  style: StyleProp<ViewStyle>;
  onPress: () => void;
  onRemove: () => void;
}

/** A photo that the player has laid down; a tap shows it large. */
export function AttachedPhoto({ photo, label, isRound, style, onPress, onRemove }: AttachedPhotoProps) {
  const [isLost, setIsLost] = useState(false);
  const corner = isRound && styles.round;
  return (
    <View style={style}>
      <IvoryTile edgeRight={1} edgeBelow={3} style={[styles.frame, isRound && styles.rim, corner]}>
        {photo.previewable && !isLost ? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`Ver a foto: ${label}`}
            style={styles.content}
            onPress={onPress}
          >
            <Image
              source={{ uri: photo.uri }}
              // A photo of a camera would fill the memory of a small phone.
              resizeMethod="resize"
              style={[styles.content, styles.picture, corner]}
              onError={() => setIsLost(true)}
            />
          </Pressable>
        ) : (
          <View style={[styles.content, styles.picture, styles.unseen, corner]}>
            <Text style={styles.unseenText}>Foto anexada</Text>
          </View>
        )}
      </IvoryTile>
      <EdgePressable
        accessibilityLabel={`Remover a foto: ${label}`}
        clicks
        hitSlop={6}
        style={[styles.remove, isRound && styles.removeOnRim]}
        onPress={onRemove}
      >
        <IconX size={17} color={dark.text} strokeWidth={2.4} />
      </EdgePressable>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, padding: 5, borderRadius: 12 },
  rim: { padding: 6 },
  content: { flex: 1 },
  picture: { borderRadius: 7, overflow: 'hidden' },
  round: { borderRadius: 93 },
  unseen: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#DDD2B6' },
  unseenText: { color: ivory.ink, ...typeset.row, fontWeight: '600' },
  remove: {
    position: 'absolute',
    right: -10,
    top: -10,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.3)',
    backgroundColor: dark.cardHi,
  },
  removeOnRim: { right: 10, top: 10 },
});
