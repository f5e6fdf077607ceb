import { randomUUID } from 'node:crypto';
import { exampleCpf } from '../accounts/exampleCpf';
import type { Service } from '../service';
import type { Line } from '../trouble/line';

const CUT_MS = 10_000;
const DELAY_MS = 1000;

interface LineSwitch {
  name: string;
  label: string;
  isOn: (line: Line) => boolean;
  turn: (line: Line, on: boolean) => void;
}

interface AccountAction {
  name: string;
  label: string;
  run: (service: Service, playerId: string) => void;
}

/** The bad luck that the inbox page offers. */
export const LINE_SWITCHES: readonly LineSwitch[] = [
  {
    name: 'cut',
    label: 'Cortar por 10 s',
    isOn: (line) => line.isCut(),
    turn: (line, on) => line.cut(on ? CUT_MS : 0),
  },
  {
    name: 'delay',
    label: 'Atrasar 1 s',
    isOn: (line) => line.delayMs > 0,
    turn: (line, on) => line.delay(on ? DELAY_MS : 0),
  },
  {
    name: 'double',
    label: 'Duplicar mensagens',
    isOn: (line) => line.doubles,
    turn: (line, on) => line.double(on),
  },
  {
    name: 'reorder',
    label: 'Fora de ordem',
    isOn: (line) => line.reorders,
    turn: (line, on) => line.reorder(on),
  },
];

export const ACCOUNT_ACTIONS: readonly AccountAction[] = [
  { name: 'expire', label: 'Expirar o acesso', run: ({ sessions }, id) => sessions.expireAccess(id) },
  { name: 'end', label: 'Encerrar a sessão', run: ({ sessions }, id) => sessions.revokeAll(id) },
  {
    name: 'nickname',
    label: 'Exigir outro apelido',
    run: ({ accounts }, id) => accounts.change(id, { nicknameChangeRequired: true }),
  },
  {
    name: 'approve',
    label: 'Aprovar identidade',
    run: ({ accounts, identity }, id) => {
      const cpf = accounts.find(id)?.cpf || exampleCpf();
      accounts.change(id, { phoneVerified: true, cpf, cpfVerified: true });
      identity.approve(id);
    },
  },
  {
    name: 'credit',
    label: 'Creditar R$ 50,00',
    run: ({ ledger }, playerId) =>
      void ledger.book({ playerId, purse: 'real', cents: 5000, kind: 'demoCredit' }, randomUUID()),
  },
  {
    name: 'challenge',
    label: 'Creditar o desafio de hoje',
    run: ({ clubChallenges }, id) => clubChallenges.credit(id),
  },
  {
    name: 'clubMatches',
    label: 'Somar 20 partidas no clube',
    run: ({ club }, id) => club.countMatches(id, 20),
  },
];

/** The buttons that a form names, each "on" or "off" where it is a switch. */
export function makeTrouble(service: Service, playerId: string, pressed: Record<string, string>): void {
  for (const { name, turn } of LINE_SWITCHES)
    if (name in pressed) turn(service.line(playerId), pressed[name] === 'on');
  for (const { name, run } of ACCOUNT_ACTIONS) if (name in pressed) run(service, playerId);
}
