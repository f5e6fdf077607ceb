import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Account } from './accounts';
import { bareName } from './bareName';

const NICKNAME_FORM = /^[\w\u00C0-\u024F]{3,20}$/;

/** Names that would speak for the house. The short ones only on their own: a "badminton" may play. */
const HOUSE_NAMES =
  /pedravox|suporte|supporte?|modera(?:dor|cao)|administra|^(adm|admin|atendimento|equipe|oficia[il]|staff)$/;

/** A 1 passes for an "l" as well as for an "i". */
function read(word: string): string {
  return bareName(word).replaceAll('l', 'i');
}

/** What a scammer would call themselves, whatever stands beside it. As a part of a word they say nothing: "sacola" may play. */
const HOUSE_WORDS = new Set(
  [
    'adm',
    'admin',
    'atendimento',
    'central',
    'equipe',
    'financeiro',
    'gerente',
    'mod',
    'oficial',
    'sac',
    'staff',
  ].map(read),
);

/** Others know a player by the nickname alone. */
export const isNameless = ({ nickname, nicknameChangeRequired }: Account): boolean =>
  !nickname || nicknameChangeRequired;

/** As it is stored and compared. */
export const normalizeNickname = (nickname: string): string => nickname.trim().toLowerCase();

/** Digits stand beside a word, or for its letters. */
const wordsOf = (name: string): string[] => [
  ...name.split(/[_\d]+/),
  ...name.split('_').flatMap((word) => [word, word.replace(/\d+$/, '')]),
];

/** "Sup0rte_1" reads like the support too. */
const speaksForTheHouse = (name: string): boolean =>
  wordsOf(name).some((word) => HOUSE_WORDS.has(read(word))) ||
  [name, name.replace(/[\d_]+$/, '')].some((part) => HOUSE_NAMES.test(bareName(part).replace(/\d/g, '')));

function nicknameProblem(service: Service, nickname: string, ownerId?: string): ApiError | undefined {
  const name = normalizeNickname(nickname);
  if (!NICKNAME_FORM.test(name)) {
    const rule = 'Apelido inválido. Use de 3 a 20 caracteres: letras, números ou _.';
    return new ApiError(400, 'NICKNAME_INVALID', rule);
  }
  if (speaksForTheHouse(name))
    return new ApiError(400, 'NICKNAME_NOT_ALLOWED', 'Esse apelido não é permitido. Escolha outro.');
  const owner = service.accounts.findByNickname(name);
  return owner && owner.id !== ownerId
    ? new ApiError(409, 'NICKNAME_TAKEN', 'Este apelido já está em uso. Escolha outro.')
    : undefined;
}

/** For whoever is about to store it. The owner may keep the own one. */
export function refuseNickname(service: Service, nickname: string, ownerId?: string): void {
  const problem = nicknameProblem(service, nickname, ownerId);
  if (problem) throw problem;
}

interface NicknameAvailability {
  available: boolean;
  code?: string;
  error?: string;
}

export function nicknameAvailability(service: Service, nickname: string): NicknameAvailability {
  const problem = nicknameProblem(service, nickname);
  return problem ? { available: false, code: problem.code, error: problem.message } : { available: true };
}
