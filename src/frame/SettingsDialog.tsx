import type { ReactNode } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSettingsStore } from '../store/settings.store';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../theme/dialogs/DialogBackdrop';
import { DialogTitle } from '../theme/dialogs/DialogTitle';
import { modalCardStyle } from '../theme/dialogs/modalSizing';
import { EdgePressable } from '../theme/EdgePressable';
import { FadingScroll } from '../theme/FadingScroll';
import { GradientToggle } from '../theme/fields/GradientToggle';
import { IconX } from '../theme/icons';
import { CachedImage } from '../theme/images/CachedImage';
import { Text } from '../theme/Text';
import { colors, fonts, radius, shadows } from '../theme/tokens';
import type { SettingsSectionProps } from './settingsSections';

/** Below it the title would touch the X. */
const ROOMY_WINDOW_W = 350;

const { setSoundOn } = useSettingsStore.getState();

interface SettingsDialogProps {
  visible: boolean;
  onClose: () => void;
  /** Rows after the one for sounds, laid out as `SETTINGS_ROW` says. */
  children?: ReactNode;
}

/** "Configurações", wherever it is opened. */
export function SettingsDialog({ visible, onClose, children }: SettingsDialogProps) {
  const isNarrow = useWindowDimensions().width < ROOMY_WINDOW_W;
  const soundOn = useSettingsStore((state) => state.soundOn);
  // The phone's back key leaves the dialog open.
  const closeByBrowser = Platform.OS === 'web' ? onClose : undefined;

  return (
    <BlurModal visible={visible} shade={0.65} onRequestClose={closeByBrowser}>
      <View style={styles.layer}>
        <View style={styles.card}>
          <CachedImage
            source={require('../../assets/images/modal-bg-soft.png')}
            accessible={false}
            style={styles.texture}
          />
          <View style={styles.header}>
            <View style={styles.headerStart} />
            <DialogTitle numberOfLines={1} style={[styles.title, isNarrow && styles.narrowTitle]}>
              Configurações
            </DialogTitle>
            <EdgePressable accessibilityLabel="Fechar configurações" hitSlop={9} clicks onPress={onClose}>
              <IconX size={26} />
            </EdgePressable>
          </View>
          <FadingScroll color={colors.bgCard} contentContainerStyle={styles.rows}>
            <View style={styles.row}>
              <Text style={styles.label}>Som:</Text>
              <GradientToggle
                kind="sound"
                accessibilityLabel="Som"
                value={soundOn}
                onValueChange={setSoundOn}
              />
            </View>
            {children}
          </FadingScroll>
        </View>
        <DialogBackdrop hasCloseButton onPress={onClose} />
      </View>
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'center' },
  card: modalCardStyle('normal', {
    ...shadows.card,
    maxHeight: '85%',
    gap: 6,
    padding: 14,
    paddingBottom: 0,
    borderRadius: radius.xl,
    borderWidth: 3,
    borderColor: '#BBFF00',
    backgroundColor: colors.bgCard,
  }),
  texture: {
    position: 'absolute',
    left: '-20%',
    top: '-20%',
    width: '140%',
    height: '140%',
    opacity: 0.12,
    pointerEvents: 'none',
  },
  header: { flexDirection: 'row', alignItems: 'center' },
  headerStart: { width: 26 },
  title: {
    flex: 1,
    color: colors.textPrimary,
    fontSize: fonts.sizes.xxxl,
    fontWeight: '800',
    letterSpacing: -1,
    textAlign: 'center',
  },
  narrowTitle: { fontSize: 28 },
  rows: { gap: 6, paddingBottom: 14 },
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 4 },
  label: { flex: 1, color: colors.textPrimary, fontSize: fonts.sizes.xl, fontWeight: '800' },
});

export const SETTINGS_ROW: SettingsSectionProps = { rowStyle: styles.row, labelStyle: styles.label };
