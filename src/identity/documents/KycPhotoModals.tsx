import Camera from 'lucide-react-native/icons/camera';
import Picture from 'lucide-react-native/icons/image';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '../../theme/Button';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogSurface } from '../../theme/dialogs/DialogSurface';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, IconX, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { KycPreparedPhoto } from './kycPhoto';
import type { PhotoSource } from './useKycPhotoPicker';

const SOURCES: readonly { source: PhotoSource; title: string; icon: NamedIcon }[] = [
  { source: 'camera', title: 'Tirar foto', icon: Camera },
  { source: 'gallery', title: 'Abrir galeria', icon: Picture },
];

interface KycPhotoChoiceModalProps {
  visible: boolean;
  onChoose: (source: PhotoSource) => void;
  onClose: () => void;
}

/** Where a photo is to come from. */
export function KycPhotoChoiceModal({ visible, onChoose, onClose }: KycPhotoChoiceModalProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <BlurModal visible={visible} onRequestClose={onClose}>
      <DialogSurface style={[styles.sheet, { marginBottom: bottom + 11 }]}>
        <DialogTitle style={styles.title}>Escolha uma opção</DialogTitle>
        {SOURCES.map(({ source, title, icon }) => (
          <EdgePressable key={source} clicks style={styles.row} onPress={() => onChoose(source)}>
            <Icon icon={icon} size={20} color="#8CC79A" />
            <Text style={styles.rowText}>{title}</Text>
          </EdgePressable>
        ))}
        <Button variant="quiet" title="Cancelar" style={styles.cancel} onPress={onClose} />
      </DialogSurface>
      <DialogBackdrop hasCloseButton onPress={onClose} />
    </BlurModal>
  );
}

interface KycPhotoPreviewModalProps {
  photo: KycPreparedPhoto | null;
  onClose: () => void;
}

/** The whole photo, for the player to see whether it can be read. */
export const KycPhotoPreviewModal = ({ photo, onClose }: KycPhotoPreviewModalProps) => (
  <BlurModal visible={photo !== null} aria-label="Foto anexada" shade={0.6} onRequestClose={onClose}>
    <Pressable accessible={false} tabIndex={-1} style={styles.preview} onPress={onClose}>
      <EdgePressable accessibilityLabel="Fechar" clicks style={styles.close} onPress={onClose}>
        <IconX size={22} color={dark.text} strokeWidth={2.2} />
      </EdgePressable>
      {photo && (
        <View style={[styles.frame, { aspectRatio: photo.width / photo.height || 1 }]}>
          <Image
            accessibilityLabel="Foto anexada"
            source={{ uri: photo.uri }}
            resizeMode="contain"
            style={StyleSheet.absoluteFill}
          />
        </View>
      )}
    </Pressable>
  </BlurModal>
);

const styles = StyleSheet.create({
  sheet: { marginTop: 'auto', padding: 16 },
  title: { marginBottom: 12, color: dark.text, ...typeset.money, fontWeight: '800' },
  row: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 8,
    paddingHorizontal: 14,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    backgroundColor: dark.bgElev,
  },
  rowText: { color: dark.text, ...typeset.label, fontWeight: '600' },
  cancel: { minHeight: 46, marginTop: 5, paddingVertical: 0 },
  preview: { flex: 1, justifyContent: 'center', gap: 12, padding: 12 },
  close: {
    width: 44,
    height: 44,
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.3)',
    backgroundColor: dark.cardHi,
  },
  frame: { width: '100%', flexShrink: 1, borderRadius: 12, overflow: 'hidden' },
});
