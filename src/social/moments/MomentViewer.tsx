import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { apiUrl } from '../../services/api';
import { useOverlaysAllowed } from '../../store/useOverlaysAllowed';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconX } from '../../theme/icons';
import { CachedImage } from '../../theme/images/CachedImage';
import { useTopInset } from '../../theme/systemInsets';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import type { SharedMomentMedia } from './moments';
import { MomentChips } from './MomentChips';
import { SocialAvatar } from '../people/SocialAvatar';

export interface MomentAuthor {
  name: string;
  avatar: string;
  official?: boolean;
  teamRole?: string;
}

interface MomentViewerProps {
  visible: boolean;
  media: SharedMomentMedia;
  author: MomentAuthor;
  onClose: () => void;
}

const WIDEST = 1100;
/** Of the window, for what stands above and below the picture. */
const BARS_H = 140;
/** On a phone that lies, nothing stands below it. */
const LYING_BARS_H = 84;
/** Nearly black: 92 % of what lies behind is gone. */
const SHADE = 0.56;

/** The whole picture, as large as the window lets it. It gives way to a match that asks for its player. */
export function MomentViewer({ visible, media, author, onClose }: MomentViewerProps) {
  const window = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const top = useTopInset();
  const isAllowed = useOverlaysAllowed();
  const isLow = useIsLowWindow();
  const aspect = media.width / media.height;
  const width = Math.min(
    window.width - 24,
    WIDEST,
    (window.height - top - (isLow ? LYING_BARS_H : BARS_H)) * aspect,
  );
  return (
    <BlurModal visible={visible && isAllowed} shade={SHADE} onRequestClose={onClose}>
      <View style={[styles.bar, { paddingTop: top }]}>
        <SocialAvatar {...author} size={34} />
        <DialogTitle numberOfLines={1} style={styles.name}>
          {author.name}
        </DialogTitle>
        <EdgePressable accessibilityLabel="Fechar" clicks style={styles.close} onPress={onClose}>
          <IconX size={18} strokeWidth={2.3} />
          <Text style={styles.closeText}>Fechar</Text>
        </EdgePressable>
      </View>
      <View style={[styles.content, isLow && styles.lying, { paddingBottom: bottom }]}>
        <CachedImage
          source={{ uri: apiUrl(media.url) }}
          contentFit="contain"
          accessibilityLabel={`Momento de ${author.name}`}
          style={[styles.picture, { width, height: width / aspect }]}
        />
        <MomentChips media={media} solid style={styles.chips} />
      </View>
      <DialogBackdrop accessibilityLabel="Fechar imagem" onPress={onClose} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingLeft: 14,
    paddingRight: 12,
    borderBottomWidth: 1,
    borderBottomColor: dark.divider,
    backgroundColor: dark.bgElev,
  },
  name: { flex: 1, color: colors.textPrimary, ...typeset.text, fontWeight: '800' },
  close: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 10,
    paddingRight: 14,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  closeText: { color: colors.textPrimary, ...typeset.row, fontWeight: '600' },
  // A tap on the picture is one beside it.
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  lying: { flexDirection: 'row', gap: 12 },
  picture: { borderRadius: 14 },
  chips: { marginTop: 8, justifyContent: 'center' },
});
