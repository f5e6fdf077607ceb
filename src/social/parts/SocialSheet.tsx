import type { ComponentType, ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogPaint } from '../../theme/dialogs/DialogSurface';
import { EdgePressable } from '../../theme/EdgePressable';
import type { IconProps } from '../../theme/icons';
import { PLAY_FACE } from '../../theme/playFace';
import { GrowingTexts, Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useOverlaysAllowed } from '../useOverlaysAllowed';

interface SocialSheetProps {
  visible: boolean;
  onClose: () => void;
  /** Stays above what scrolls, as `foot` does below it. */
  head?: ReactNode;
  foot?: ReactNode;
  /** Scrolls by itself, in place of the children. */
  list?: ReactNode;
  children?: ReactNode;
}

/** Rises from the lower edge. It gives way to a match that asks for its player, and comes back as it was. */
export function SocialSheet({ visible, onClose, head, foot, list, children }: SocialSheetProps) {
  const { bottom } = useSafeAreaInsets();
  const isAllowed = useOverlaysAllowed();
  return (
    <BlurModal visible={visible && isAllowed} onRequestClose={onClose}>
      <KeyboardAvoidingView behavior="padding" style={styles.place}>
        <View style={[styles.sheet, { marginBottom: bottom + 11 }]}>
          <DialogPaint />
          <GrowingTexts value>
            {head}
            {list ?? (
              <ScrollView
                style={styles.scroll}
                contentContainerStyle={styles.content}
                alwaysBounceVertical={false}
                keyboardShouldPersistTaps="handled"
              >
                {children}
              </ScrollView>
            )}
            {foot}
          </GrowingTexts>
        </View>
      </KeyboardAvoidingView>
      <DialogBackdrop hasCloseButton onPress={onClose} />
    </BlurModal>
  );
}

interface SheetRowProps {
  title: string;
  Icon?: ComponentType<IconProps>;
  onPress: () => void;
  /** Leads to a table. */
  plays?: boolean;
  danger?: boolean;
  busy?: boolean;
  disabled?: boolean;
  /** At the right end. */
  end?: ReactNode;
}

function iconColor({ plays, danger }: Pick<SheetRowProps, 'plays' | 'danger'>): string {
  if (plays) return colors.textPrimary;
  return danger ? colors.error : '#8CC79A';
}

export const SheetRow = ({ title, Icon, plays = false, danger = false, end, ...press }: SheetRowProps) => (
  <EdgePressable
    clicks
    {...press}
    face={plays ? PLAY_FACE : undefined}
    style={[styles.row, plays && styles.playRow, danger && styles.dangerRow]}
  >
    {Icon && <Icon size={20} color={iconColor({ plays, danger })} />}
    <Text style={[styles.rowText, danger && styles.dangerText]}>{title}</Text>
    {end}
  </EdgePressable>
);

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'flex-end', paddingHorizontal: 11, pointerEvents: 'box-none' },
  sheet: {
    width: '100%',
    maxWidth: 520,
    maxHeight: '86%',
    alignSelf: 'center',
    padding: 16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
    overflow: 'hidden',
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 8 },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    backgroundColor: dark.bgElev,
  },
  playRow: { marginBottom: PLAY_FACE.edgeBelow, borderColor: 'transparent', backgroundColor: 'transparent' },
  dangerRow: { backgroundColor: 'transparent', borderColor: 'transparent' },
  rowText: { flex: 1, color: colors.textPrimary, ...typeset.text, fontWeight: '700' },
  dangerText: { color: colors.error },
});
