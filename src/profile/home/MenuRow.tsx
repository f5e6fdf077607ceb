import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, IconChevronRight, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';

interface MenuRowProps {
  icon: NamedIcon;
  title: string;
  subtitle?: string;
  /** On the card's upper border: beside the title it would have no room. */
  badge?: { text: string; color: string };
  danger?: boolean;
  onPress: () => void;
}

export const MenuRow = ({ icon, title, subtitle, badge, danger = false, onPress }: MenuRowProps) => (
  <EdgePressable
    accessibilityLabel={[title, subtitle, badge?.text].filter(Boolean).join(', ')}
    style={styles.row}
    clicks
    onPress={onPress}
  >
    <View style={[styles.iconBox, danger && styles.dangerBox]}>
      <Icon icon={icon} size={19} color={danger ? colors.error : '#E7ECEF'} />
    </View>
    <View style={styles.texts}>
      <Text numberOfLines={1} style={[styles.title, danger && styles.dangerTitle]}>
        {title}
      </Text>
      {subtitle && (
        <Text numberOfLines={2} style={styles.subtitle}>
          {joinLastWords(subtitle)}
        </Text>
      )}
    </View>
    <IconChevronRight size={18} color="rgba(255,255,255,0.7)" strokeWidth={2.2} />
    {badge && (
      <View style={[styles.badge, { borderColor: `${badge.color}55` }]}>
        <View style={[styles.badgeFace, { backgroundColor: `${badge.color}1A` }]}>
          <Text style={[styles.badgeText, { color: badge.color }]}>{badge.text}</Text>
        </View>
      </View>
    )}
  </EdgePressable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  iconBox: {
    width: 38,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '#1B2326',
  },
  dangerBox: { backgroundColor: 'rgba(248,113,113,0.12)' },
  texts: { flex: 1, minWidth: 0 },
  title: { color: dark.text, ...typeset.row, fontWeight: '700' },
  dangerTitle: { color: colors.error },
  subtitle: { marginTop: 1, color: dark.textSecond, ...typeset.small },
  badge: {
    position: 'absolute',
    top: -9,
    right: 12,
    height: 20,
    overflow: 'hidden',
    borderRadius: 10,
    borderWidth: 1,
    backgroundColor: dark.card,
  },
  badgeFace: { flex: 1, justifyContent: 'center', paddingHorizontal: 8 },
  badgeText: { ...typeset.tiny, fontWeight: '700' },
});
