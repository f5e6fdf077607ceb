import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from './EdgePressable';
import { FIELD_ICON_COLOR } from './fields/fieldLook';
import { Icon, IconChevronRight, type NamedIcon } from './icons';
import { Text } from './Text';
import { colors, dark } from './tokens';
import { typeset } from './typeset';

interface RowGroupProps {
  title?: string;
  /** `Row` and `RowText`. */
  children: ReactNode;
}

export const GroupTitle = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" style={styles.title}>
    {children}
  </Text>
);

/** Rows that belong together. Between two groups stand 24. */
export const RowGroup = ({ title, children }: RowGroupProps) => (
  <View>
    {title ? <GroupTitle>{title}</GroupTitle> : null}
    <View style={styles.card}>
      <View style={styles.rows}>{children}</View>
    </View>
  </View>
);

interface RowProps {
  icon?: NamedIcon;
  text: string;
  /** A second line. */
  detail?: string;
  /** At the right end. */
  value?: string;
  valueColor?: string;
  danger?: boolean;
  disabled?: boolean;
  /** Leads on, with a click and a chevron. */
  onPress?: () => void;
}

/** One without a value and without a way on only shows its text. */
export function Row({
  icon,
  text,
  detail,
  value,
  valueColor = dark.textSecond,
  danger,
  disabled,
  onPress,
}: RowProps) {
  const isPlain = !onPress && value === undefined;
  const dangerStyle = danger && styles.danger;
  const content = (
    <>
      {icon && <Icon icon={icon} size={18} color={danger ? colors.error : FIELD_ICON_COLOR} />}
      <View style={styles.texts}>
        <Text style={[styles.text, isPlain && styles.plainText, dangerStyle]}>{text}</Text>
        {detail ? <Text style={styles.detail}>{detail}</Text> : null}
      </View>
      {value !== undefined && <Text style={[styles.value, { color: valueColor }]}>{value}</Text>}
    </>
  );

  if (!onPress)
    return (
      <View accessible style={[styles.row, isPlain && styles.plain]}>
        {content}
      </View>
    );

  return (
    <EdgePressable disabled={disabled} style={styles.row} clicks onPress={onPress}>
      {content}
      <IconChevronRight size={18} color={danger ? colors.error : 'rgba(255,255,255,0.7)'} strokeWidth={2.2} />
    </EdgePressable>
  );
}

interface RowTextProps {
  text: string;
  /** A button that belongs to the text. */
  children?: ReactNode;
}

export const RowText = ({ text, children }: RowTextProps) => (
  <View style={styles.running}>
    <Text style={styles.runningText}>{text}</Text>
    {children}
  </View>
);

const line = { borderTopWidth: 1, borderTopColor: dark.divider } as const;

const styles = StyleSheet.create({
  title: {
    color: dark.textSecond,
    ...typeset.row,
    fontWeight: '700',
    marginBottom: 7,
    marginLeft: 2,
  },
  card: {
    overflow: 'hidden',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  // The card cuts off the first line.
  rows: { marginTop: -1 },
  row: {
    ...line,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 6,
    paddingLeft: 14,
    paddingRight: 12,
    // Inside, for the card would cut off the ring around a focused row.
    outlineOffset: -2,
  },
  plain: { backgroundColor: dark.bgElev },
  texts: { flex: 1, minWidth: 0 },
  text: { color: colors.textPrimary, ...typeset.label, fontWeight: '600' },
  plainText: { color: dark.textQuiet, fontWeight: '400' },
  danger: { color: colors.error },
  detail: { color: dark.textSecond, ...typeset.small },
  value: { ...typeset.note, fontWeight: '600' },
  running: { ...line, gap: 8, paddingVertical: 11, paddingHorizontal: 14 },
  runningText: { color: dark.textSecond, ...typeset.hint },
});
