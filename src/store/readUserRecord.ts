import type { UserRecord } from './userRecord';

const FIELD_TYPES = {
  id: 'string',
  name: 'string',
  nickname: 'string',
  email: 'string',
  pending_email: 'string',
  email_verified: 'boolean',
  phone: 'string',
  phone_verified: 'boolean',
  cpf: 'string',
  cpf_verified: 'boolean',
  state_uf: 'string',
  date_of_birth: 'string',
  created_at: 'string',
  createdAt: 'string',
  kyc_document_status: 'string',
  canPlayFree: 'boolean',
  profile_complete: 'boolean',
  credentials_required: 'boolean',
  nickname_change_required: 'boolean',
  has_password: 'boolean',
  has_withdraw_pin: 'boolean',
  withdraw_pin_required: 'boolean',
  withdraw_blocked_until: 'string',
  self_exclusion_restricted: 'boolean',
  self_excluded_until: 'string',
  self_exclusion_message: 'string',
  account_status: 'string',
  wallet: 'object',
  avatar: 'string',
  appearance: 'object',
  level: 'number',
  is_verified_creator: 'boolean',
} as const satisfies Record<keyof UserRecord, string>;

/** Leaves out what is not of its type: a screen does without a name, but it cannot draw an object. */
export function readUserRecord(record: UserRecord): UserRecord {
  const types: Partial<Record<string, string>> = FIELD_TYPES;
  const isUsable = ([field, value]: [string, unknown]) =>
    value === null || typeof value === (types[field] ?? typeof value);
  return Object.fromEntries(Object.entries(record).filter(isUsable)) as unknown as UserRecord;
}
