import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';

const STAFF_COLORS = new Map([
  ['blue', '#28527a'],
  ['purple', '#654676'],
]);

const PIPS = [
  [39, 31],
  [61, 31],
  [37, 62],
  [50, 69],
  [63, 76],
];

const HouseFace = () => (
  <Svg aria-hidden width="100%" height="100%" viewBox="0 0 100 100">
    <Circle cx={50} cy={50} r={50} fill="#06452d" />
    <Rect x={22.5} y={14} width={55} height={72} rx={9} fill="#ffffff" />
    <Rect x={30} y={48.5} width={40} height={3} rx={1.5} fill="#06452d" />
    {PIPS.map(([x, y]) => (
      <Circle key={`${x} ${y}`} cx={x} cy={y} r={5.4} fill="#06452d" />
    ))}
  </Svg>
);

const StaffFace = ({ color }: { color: string }) => (
  <Svg aria-hidden width="100%" height="100%" viewBox="0 0 100 100">
    <Circle cx={50} cy={50} r={50} fill={STAFF_COLORS.get(color) ?? '#35704e'} />
    <Circle cx={50} cy={38} r={15} fill="#ffffff" />
    <Path d="M22 80q2-24 28-24t28 24q-12 6-28 6t-28-6z" fill="#ffffff" />
  </Svg>
);

interface SocialAvatarProps {
  /** Of staff the name of a colour. */
  avatar: string;
  name: string;
  size: number;
  official?: boolean;
  teamRole?: string;
}

export function SocialAvatar({ avatar, name, size, official = false, teamRole }: SocialAvatarProps) {
  if (!teamRole && !official)
    return <AvatarAppearance composedUrl={avatar} size={size} accessibilityLabel={`Avatar de ${name}`} />;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={teamRole ? `Avatar de ${name}` : 'Avatar oficial Pedravox'}
      style={[styles.face, { width: size, height: size, borderRadius: size / 2 }]}
    >
      {teamRole ? <StaffFace color={avatar} /> : <HouseFace />}
    </View>
  );
}

const styles = StyleSheet.create({ face: { flexShrink: 0, overflow: 'hidden' } });
