import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Ban from 'lucide-react-native/icons/ban';
import Bell from 'lucide-react-native/icons/bell';
import BellOff from 'lucide-react-native/icons/bell-off';
import Brain from 'lucide-react-native/icons/brain';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import Clipboard from 'lucide-react-native/icons/clipboard';
import Dices from 'lucide-react-native/icons/dices';
import EighthNotes from 'lucide-react-native/icons/eighth-notes';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Globe from 'lucide-react-native/icons/globe';
import Hourglass from 'lucide-react-native/icons/hourglass';
import House from 'lucide-react-native/icons/house';
import Info from 'lucide-react-native/icons/info';
import Lock from 'lucide-react-native/icons/lock';
import LogOut from 'lucide-react-native/icons/log-out';
import Menu from 'lucide-react-native/icons/menu';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Pause from 'lucide-react-native/icons/pause';
import Phone from 'lucide-react-native/icons/phone';
import Plus from 'lucide-react-native/icons/plus';
import QrCode from 'lucide-react-native/icons/qr-code';
import Settings from 'lucide-react-native/icons/settings';
import ShieldExclamationPoint from 'lucide-react-native/icons/shield-exclamation-point';
import Smartphone from 'lucide-react-native/icons/smartphone';
import Swords from 'lucide-react-native/icons/swords';
import Target from 'lucide-react-native/icons/target';
import Trash from 'lucide-react-native/icons/trash';
import TriangleExclamationPoint from 'lucide-react-native/icons/triangle-exclamation-point';
import Trophy from 'lucide-react-native/icons/trophy';
import Upload from 'lucide-react-native/icons/upload';
import User from 'lucide-react-native/icons/user';
import UserPlus from 'lucide-react-native/icons/user-plus';
import Users from 'lucide-react-native/icons/users';
import Volume2 from 'lucide-react-native/icons/volume-2';
import Wallet from 'lucide-react-native/icons/wallet';
import X from 'lucide-react-native/icons/x';

export interface IconProps {
  size?: number;
  color?: string;
  strokeWidth?: number;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
}

/** One of the named icons below, as a property of a field or a button. */
export type NamedIcon = ComponentType<IconProps>;

export function Icon({
  icon: Glyph,
  size = 24,
  color = '#ffffff',
  strokeWidth,
  style,
  accessibilityLabel,
  testID,
}: IconProps & { icon: NamedIcon }) {
  return (
    <Glyph
      size={size}
      color={color}
      strokeWidth={strokeWidth}
      style={style}
      accessibilityLabel={accessibilityLabel}
      aria-label={accessibilityLabel}
      aria-hidden={accessibilityLabel ? undefined : true}
      testID={testID}
    />
  );
}

const drawn = (glyph: NamedIcon): NamedIcon =>
  function DrawnIcon(props) {
    return <Icon {...props} icon={glyph} />;
  };

export const IconEye = drawn(Eye);
export const IconEyeOff = drawn(EyeOff);
export const IconLock = drawn(Lock);
export const IconUser = drawn(User);
export const IconUsers = drawn(Users);
export const IconUserPlus = drawn(UserPlus);
export const IconSettings = drawn(Settings);
export const IconLogOut = drawn(LogOut);
export const IconPhone = drawn(Phone);
export const IconSmartphone = drawn(Smartphone);
export const IconChevronLeft = drawn(ChevronLeft);
export const IconChevronRight = drawn(ChevronRight);
export const IconChevronUp = drawn(ChevronUp);
export const IconChevronDown = drawn(ChevronDown);
export const IconArrowRight = drawn(ArrowRight);
export const IconMenu = drawn(Menu);
export const IconX = drawn(X);
export const IconInfo = drawn(Info);
export const IconHelp = drawn(CircleQuestionMark);
export const IconQrCode = drawn(QrCode);
export const IconHome = drawn(House);
export const IconWallet = drawn(Wallet);
export const IconSwords = drawn(Swords);
export const IconPlus = drawn(Plus);
export const IconTrophy = drawn(Trophy);
export const IconDices = drawn(Dices);
export const IconAlert = drawn(TriangleExclamationPoint);
export const IconCheck = drawn(CircleCheck);
export const IconTick = drawn(Check);
export const IconHourglass = drawn(Hourglass);
export const IconUpload = drawn(Upload);
export const IconTrash = drawn(Trash);
export const IconClipboard = drawn(Clipboard);
export const IconBan = drawn(Ban);
export const IconPause = drawn(Pause);
export const IconBrain = drawn(Brain);
export const IconMessage = drawn(MessageCircle);
export const IconGlobe = drawn(Globe);
export const IconTarget = drawn(Target);
export const IconShieldAlert = drawn(ShieldExclamationPoint);
export const IconVolumeUp = drawn(Volume2);
export const IconMusic = drawn(EighthNotes);
export const IconBell = drawn(Bell);
export const IconBellOff = drawn(BellOff);
