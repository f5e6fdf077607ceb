import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Account, AccountChanges } from './accounts';
import { calendarDateOf } from './birthDate';
import { normalizeNickname, refuseNickname } from './nicknames';
import { refuseKnownCpf } from './refuseKnownPlayer';
import { isSelfExcluded } from './selfExclusion';
import { refuseWrongBirthDate, refuseWrongCpf, refuseWrongState } from './signUpFields';

export interface ProfileFields {
  name?: string;
  nickname?: string;
  /** The instant of the device's midnight on that day. */
  date_of_birth?: string;
  cpf?: string;
  state_uf?: string;
}

type FieldRule = (service: Service, account: Account, value: string) => AccountChanges;

const tidy = (name: string) => name.trim().replace(/\s+/g, ' ');

/** What was checked against documents stays as it was. */
export function refuseIdentityChange({ kycStatus, cpfVerified }: Account): void {
  if (kycStatus === 'APPROVED' || kycStatus === 'PENDING' || cpfVerified)
    throw new ApiError(
      400,
      'IDENTITY_LOCKED',
      'Depois da verificação de identidade, só o suporte pode mudar nome, CPF e data de nascimento.',
    );
}

/** Each gives what changes: the app sends what it has, and most of it is as before. */
const RULES: Record<keyof ProfileFields, FieldRule> = {
  name: (_service, account, value) => {
    const name = tidy(value);
    if (name === tidy(account.name)) return {};
    refuseIdentityChange(account);
    if (name.length < 2) throw new ApiError(400, 'NAME_INVALID', 'O nome deve ter ao menos 2 caracteres.');
    return { name };
  },

  nickname: (service, account, value) => {
    const nickname = normalizeNickname(value);
    if (nickname !== normalizeNickname(account.nickname)) {
      refuseNickname(service, nickname, account.id);
      return { nickname, nicknameChangeRequired: false };
    }
    if (account.nicknameChangeRequired)
      throw new ApiError(400, 'NICKNAME_UNCHANGED', 'Escolha um apelido diferente do atual.');
    return {};
  },

  date_of_birth: ({ clock }, account, value) => {
    const dateOfBirth = calendarDateOf(value) ?? '';
    if (dateOfBirth === account.dateOfBirth) return {};
    if (account.dateOfBirth) {
      refuseIdentityChange(account);
      // An exclusion holds for the CPF and this date: with one date after the other it would bind the CPF's true owner.
      if (isSelfExcluded(account, clock.now()))
        throw new ApiError(
          400,
          'IDENTITY_LOCKED',
          'Durante a autoexclusão, só o suporte pode mudar a data de nascimento.',
        );
    }
    refuseWrongBirthDate(dateOfBirth, clock.now());
    return { dateOfBirth };
  },

  cpf: (service, account, cpf) => {
    if (cpf === account.cpf) return {};
    if (account.cpf) refuseIdentityChange(account);
    refuseWrongCpf(cpf);
    refuseKnownCpf(service, cpf, account.id);
    return { cpf };
  },

  state_uf: (_service, account, stateUf) => {
    if (stateUf !== account.stateUf) refuseWrongState(stateUf);
    return { stateUf };
  },
};

/** What the sent fields change, or the refusal of the first that may not be. */
export function profileChanges(service: Service, account: Account, sent: ProfileFields): AccountChanges {
  const fields = Object.keys(RULES) as (keyof ProfileFields)[];
  const changes = fields.map((field) => {
    const value = sent[field];
    return value === undefined ? {} : RULES[field](service, account, value);
  });
  return Object.assign({}, ...changes) as AccountChanges;
}
