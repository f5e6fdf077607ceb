export interface UserWallet {
  /** Reais, as a number or a numeric text. */
  real_balance?: number | string;
  bonus_balance?: number | string;
  rollover_remaining?: number | string;
}

/** Real and bonus money together, in reais. What is no number counts as nothing. */
export const walletTotal = ({ real_balance, bonus_balance }: UserWallet = {}): number =>
  (Number(real_balance) || 0) + (Number(bonus_balance) || 0);

export interface AppearanceLayer {
  /** The shop item's. */
  id?: string;
  name?: string;
  imageUrl?: string;
  catalogKey?: string;
}

export interface UserAppearance {
  /** Both layers in one picture. */
  composedUrl?: string;
  avatar?: AppearanceLayer;
  background?: AppearanceLayer;
}

/**
 * The signed-in player as the server describes them. While the profile cannot be loaded the store holds
 * the few fields that the device remembers, so every reader does without the rest.
 */
export interface UserRecord {
  id: string;
  name?: string;
  nickname?: string;
  email?: string;
  pending_email?: string | null;
  email_verified?: boolean;
  /** E.164. */
  phone?: string;
  phone_verified?: boolean;
  cpf?: string;
  cpf_verified?: boolean;
  state_uf?: string;
  date_of_birth?: string;
  created_at?: string;
  /** What older records call it. */
  createdAt?: string;
  kyc_document_status?: string;
  canPlayFree?: boolean;
  profile_complete?: boolean;
  credentials_required?: boolean;
  nickname_change_required?: boolean;
  has_password?: boolean;
  has_withdraw_pin?: boolean;
  withdraw_pin_required?: boolean;
  withdraw_blocked_until?: string | null;
  self_exclusion_restricted?: boolean;
  self_excluded_until?: string | null;
  self_exclusion_message?: string;
  account_status?: string;
  wallet?: UserWallet;
  avatar?: string;
  appearance?: UserAppearance;
  level?: number;
  is_verified_creator?: boolean;
}

/** The reply that opens a session. */
export interface AuthSession {
  accessToken: string;
  refreshToken: string;
  user: UserRecord;
  /** The account still lacks an e-mail or a password. */
  credentialsRequired?: boolean;
  /** The server's own word on what it has done. */
  message?: string;
}

const MANAGED_PICTURES = ['/cosmetics/appearance/', '/cosmetics/items/'];

/** Keeps only pictures that the service composed itself: older accounts still name addresses from elsewhere. */
export function mergeUserWithLocalAvatar<User extends Partial<UserRecord>>(user: User): User {
  const { avatar, ...rest } = user;
  const composed = user.appearance?.composedUrl;
  const current = typeof avatar === 'string' ? avatar : '';
  const managed = MANAGED_PICTURES.some((part) => current.includes(part)) ? current : '';
  const chosen = typeof composed === 'string' && composed ? composed : managed;
  if (chosen === current) return user;
  return (chosen ? { ...rest, avatar: chosen } : rest) as User;
}
