import type { UserRecord } from '../../src/store/userRecord';
import { appearanceOf } from '../cosmetics/appearance';
import type { Service } from '../service';
import type { Account } from './accounts';
import { isSelfExcluded, selfExclusionMessage } from './selfExclusion';
import { iso } from '../calendar';
import { reais } from '../money/reais';

/** The account as its own player sees it. */
export function userRecord(
  {
    bonuses,
    clock,
    ledger,
    records,
    wardrobes,
  }: Pick<Service, 'bonuses' | 'clock' | 'ledger' | 'records' | 'wardrobes'>,
  account: Account,
): UserRecord {
  const { selfExcludedUntil: excludedUntil } = account;
  const isExcluded = isSelfExcluded(account, clock.now());
  const appearance = appearanceOf(wardrobes.of(account.id));
  return {
    id: account.id,
    name: account.name,
    nickname: account.nickname,
    email: account.email,
    pending_email: account.pendingEmail,
    email_verified: account.emailVerified,
    phone: account.phone,
    phone_verified: account.phoneVerified,
    cpf: account.cpf,
    cpf_verified: account.cpfVerified,
    state_uf: account.stateUf,
    date_of_birth: account.dateOfBirth,
    created_at: iso(account.createdAt),
    kyc_document_status: account.kycStatus,
    canPlayFree: account.emailVerified || account.phoneVerified || account.kycStatus === 'APPROVED',
    profile_complete: account.profileComplete,
    credentials_required: account.credentialsRequired,
    nickname_change_required: account.nicknameChangeRequired,
    has_password: account.password !== null,
    has_withdraw_pin: account.withdrawPin !== null,
    withdraw_pin_required: account.kycStatus === 'APPROVED' && account.withdrawPin === null,
    withdraw_blocked_until: account.withdrawBlockedUntil === null ? null : iso(account.withdrawBlockedUntil),
    self_exclusion_restricted: isExcluded,
    self_excluded_until: isExcluded && Number.isFinite(excludedUntil) ? iso(excludedUntil!) : null,
    self_exclusion_message: isExcluded ? selfExclusionMessage(account) : '',
    account_status: account.status,
    wallet: {
      real_balance: reais(ledger.balanceCents(account.id, 'real')),
      bonus_balance: reais(ledger.balanceCents(account.id, 'bonus')),
      rollover_remaining: reais(bonuses.toPlayCents(account.id)),
    },
    avatar: appearance.composedUrl,
    appearance,
    level: records.level(account.id),
    is_verified_creator: account.isVerifiedCreator,
  };
}
