import Clock from 'lucide-react-native/icons/clock';
import Coins from 'lucide-react-native/icons/coins';
import KeyRound from 'lucide-react-native/icons/key-round';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import Star from 'lucide-react-native/icons/star';
import { Icon, IconInfo, type NamedIcon } from '../../theme/icons';
import { dark } from '../../theme/tokens';

const BULLETS: Partial<Record<string, NamedIcon>> = {
  clock: Clock,
  key: KeyRound,
  coin: Coins,
  refresh: RefreshCw,
};

export const WithdrawInfoIcon = ({ size = 20, color = '#FFFFFF' }: { size?: number; color?: string }) => (
  <IconInfo size={size} color={color} strokeWidth={2.1} />
);

export const WithdrawBulletIcon = ({ kind, size = 13 }: { kind: string; size?: number }) => (
  <Icon
    icon={BULLETS[kind] ?? Star}
    size={size}
    color={dark.greenBright}
    strokeWidth={2.2}
    style={{ marginTop: 3 }}
  />
);
