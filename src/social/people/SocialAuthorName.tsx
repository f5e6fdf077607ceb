import Crown from 'lucide-react-native/icons/crown';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { GlowName } from '../../theme/player/GlowName';
import { VerifiedBadge } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

const OfficialBadge = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="Conta oficial" style={styles.badge}>
    <Svg aria-hidden width={17} height={17} viewBox="0 0 24 24">
      <Circle cx={12} cy={12} r={10.5} fill="#0ce86b" />
      <Path
        d="m7.4 12.3 3.1 3.1 6.1-6.3"
        fill="none"
        stroke="#04140A"
        strokeWidth={2.6}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  </View>
);

interface SocialAuthorNameProps {
  name: string;
  vip?: boolean;
  official?: boolean;
  verified?: boolean;
  /** Colour around the letters. */
  glow?: string;
  teamRole?: string;
  style?: StyleProp<ViewStyle>;
}

/** The name gives way before its marks do. */
export const SocialAuthorName = ({
  name,
  vip = false,
  official = false,
  verified = false,
  glow,
  teamRole,
  style,
}: SocialAuthorNameProps) => (
  <View style={[styles.row, style]}>
    <View style={styles.nameBox}>
      <GlowName name={name} glow={glow} style={styles.name} />
    </View>
    {official ? <OfficialBadge /> : <VerifiedBadge verified={verified} />}
    {teamRole && (
      <View style={styles.pill}>
        <Text style={styles.pillText}>{teamRole}</Text>
      </View>
    )}
    {vip && (
      <View accessible accessibilityLabel="VIP" style={styles.pill}>
        <Crown aria-hidden size={11} color="#ffce18" strokeWidth={2.4} />
        <Text style={styles.pillText}>VIP</Text>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 5, flexShrink: 1, minWidth: 0 },
  nameBox: { flexShrink: 1, minWidth: 0 },
  name: { color: colors.textPrimary, ...typeset.label, fontWeight: '800' },
  badge: { flexShrink: 0 },
  pill: {
    flexShrink: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    minHeight: 17,
    paddingHorizontal: 6,
    borderRadius: 9,
    borderWidth: 1,
    borderColor: '#f3c400',
  },
  pillText: { color: '#ffce18', ...typeset.tiny, fontWeight: '800' },
});
