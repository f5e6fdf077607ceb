import BadgeCheck from 'lucide-react-native/icons/badge-check';
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import { Text } from '../Text';
import { typeset } from '../typeset';

/** Gold of the cosmetic titles and badges. */
export const COSMETIC_COLOR = '#fde68a';

/** Of all that is about the membership. */
export const VIP_BLUE = '#66C7FF';
export const VIP_NAVY = '#10263D';

export const VerifiedBadge = ({ verified, size = 14 }: { verified?: boolean; size?: number }) =>
  verified ? (
    <View accessible accessibilityRole="image" accessibilityLabel="Conta verificada" style={styles.verified}>
      <BadgeCheck aria-hidden size={size} fill="#1D9BF0" color="#ffffff" strokeWidth={1.5} />
    </View>
  ) : null;

export const VipCapsule = ({ size = 'sm' }: { size?: 'sm' | 'md' }) =>
  VIP_MENU_ENABLED ? (
    <View accessible accessibilityLabel="Pedravox VIP" style={[styles.vip, vipSizes[size]]}>
      <Text numberOfLines={1} style={styles.vipText}>
        VIP
      </Text>
    </View>
  ) : null;

interface PlayerTitleLineProps {
  title?: string | null;
  legendary?: boolean;
  numberOfLines?: number;
  style?: StyleProp<TextStyle>;
}

export const PlayerTitleLine = ({
  title,
  legendary = false,
  numberOfLines = 1,
  style,
}: PlayerTitleLineProps) =>
  title?.trim() ? (
    <Text numberOfLines={numberOfLines} style={[style, legendary && styles.legendary]}>
      {title.trim()}
    </Text>
  ) : null;

/** On the corner of an avatar there is room for one emoji, which takes two UTF-16 units. */
export const AvatarBadgeOverlay = ({ badge }: { badge?: string | null }) =>
  badge?.trim() ? (
    <View style={styles.overlay}>
      <Text style={styles.overlayText}>{badge.trim().slice(0, 2)}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  verified: { flexShrink: 0, alignItems: 'center', justifyContent: 'center' },
  vip: { flexShrink: 0, borderRadius: 999, borderColor: VIP_BLUE, backgroundColor: VIP_NAVY },
  vipText: { color: VIP_BLUE, ...typeset.tiny, fontWeight: '900', letterSpacing: 0.4 },
  legendary: { color: COSMETIC_COLOR },
  overlay: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    minWidth: 14,
    height: 14,
    paddingHorizontal: 2,
    borderRadius: 7,
    borderWidth: 1,
    borderColor: 'rgba(250,204,21,0.55)',
    backgroundColor: 'rgba(15,23,42,0.92)',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  overlayText: { color: COSMETIC_COLOR, ...typeset.tiny, fontWeight: '900' },
});

const vipSizes = StyleSheet.create({
  sm: { paddingHorizontal: 4, paddingVertical: 1, borderWidth: StyleSheet.hairlineWidth },
  md: { paddingHorizontal: 7, paddingVertical: 2, borderWidth: 1 },
});
