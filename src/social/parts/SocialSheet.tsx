import type { ComponentType, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useOverlaysAllowed } from '../../store/useOverlaysAllowed';
import { BottomSheet, type BottomSheetProps } from '../../theme/dialogs/BottomSheet';
import { EdgePressable } from '../../theme/EdgePressable';
import type { IconProps } from '../../theme/icons';
import { PLAY_FACE } from '../../theme/playFace';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** Gives way to a match that asks for its player, and comes back as it was. */
export const SocialSheet = ({ visible, ...sheet }: BottomSheetProps) => (
  <BottomSheet {...sheet} visible={useOverlaysAllowed() && visible} />
);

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
