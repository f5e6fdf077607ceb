import ImageOff from 'lucide-react-native/icons/image-off';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiUrl } from '../../services/api';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon } from '../../theme/icons';
import { CachedImage } from '../../theme/images/CachedImage';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { SharedMomentMedia } from './moments';
import { MomentChips } from './MomentChips';
import { MomentViewer, type MomentAuthor } from './MomentViewer';

interface MomentMediaProps {
  media: SharedMomentMedia;
  author: MomentAuthor;
  maxHeight?: number;
}

/** A picture that somebody has shared, as wide as its place. A tap shows the whole of it. */
export function MomentMedia({ media, author, maxHeight = 240 }: MomentMediaProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [missing, setMissing] = useState('');
  const frame = [styles.frame, { aspectRatio: media.width / media.height, maxHeight }];
  return (
    <View>
      {missing === media.url ? (
        <View style={[frame, styles.missing]}>
          <Icon icon={ImageOff} size={20} color={dark.textSecond} />
          <Text style={styles.missingText}>Imagem indisponível</Text>
        </View>
      ) : (
        <EdgePressable
          accessibilityLabel={`Momento de ${author.name}. Toque para ampliar.`}
          style={frame}
          onPress={() => setIsOpen(true)}
        >
          <CachedImage
            source={{ uri: apiUrl(media.url) }}
            accessible={false}
            style={StyleSheet.absoluteFill}
            onError={() => setMissing(media.url)}
          />
        </EdgePressable>
      )}
      <MomentChips media={media} style={styles.chips} />
      <MomentViewer visible={isOpen} media={media} author={author} onClose={() => setIsOpen(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: '100%', borderRadius: 10, overflow: 'hidden', backgroundColor: '#0A2A1A' },
  missing: {
    minHeight: 90,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: dark.bgElev,
  },
  missingText: { color: dark.textSecond, ...typeset.hint },
  chips: { marginTop: 8 },
});
