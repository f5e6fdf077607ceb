import { CLOSING_TONIGHT } from '../announcements/houseAnnouncements';
import { DAY_MS } from '../calendar';
import type { Service } from '../service';

interface HouseSwitch {
  name: string;
  label: string;
  isOn: (service: Service) => boolean;
  turn: (service: Service, on: boolean) => void;
}

/** On while one runs, or is still to begin. */
const passportSwitch = (name: string, label: string, inDays: 0 | 1): HouseSwitch => ({
  name,
  label,
  isOn: ({ clubChallenges }) => {
    const passport = clubChallenges.passport();
    return passport !== undefined && passport.startsAt > clubChallenges.today() === inDays > 0;
  },
  turn: ({ clubChallenges }, on) =>
    on ? clubChallenges.openPassport(clubChallenges.today() + inDays * DAY_MS) : clubChallenges.endPassport(),
});

/** Installed apps hear of it when their player comes back to them. */
const updateSwitch = (name: string, label: string, notice: 'optional' | 'mandatory'): HouseSwitch => ({
  name,
  label,
  isOn: ({ appUpdate }) => appUpdate.notice === notice,
  turn: ({ appUpdate }, on) => void (appUpdate.notice = on ? notice : null),
});

/** What the inbox page turns on and off for everybody. */
export const HOUSE_SWITCHES: readonly HouseSwitch[] = [
  {
    name: 'company',
    label: 'Jogadores da casa',
    isOn: ({ queue }) => queue.isHouseHere,
    turn: ({ queue }, on) => queue.sendHouse(on),
  },
  {
    name: 'maintenance',
    label: 'Salas em manutenção',
    isOn: ({ rooms }) => rooms.isLocked,
    turn: ({ rooms }, on) => rooms.lock(on),
  },
  {
    name: 'bank',
    label: 'Banco recusa saques',
    isOn: ({ withdrawals }) => withdrawals.isBankRefusing,
    turn: ({ withdrawals }, on) => void (withdrawals.isBankRefusing = on),
  },
  {
    name: 'partner',
    label: 'Identidade pela parceira',
    isOn: ({ identity }) => identity.isPartnerFirst,
    turn: ({ identity }, on) => void (identity.isPartnerFirst = on),
  },
  {
    name: 'challenges',
    label: 'Desafios do Clube',
    isOn: ({ clubChallenges }) => clubChallenges.isOn,
    turn: ({ clubChallenges }, on) => void (clubChallenges.isOn = on),
  },
  {
    name: 'challengePause',
    label: 'Desafios em pausa',
    isOn: ({ clubChallenges }) => clubChallenges.isPaused,
    turn: ({ clubChallenges }, on) => void (clubChallenges.isPaused = on),
  },
  passportSwitch('passport', 'Passaporte', 0),
  passportSwitch('passportEve', 'Passaporte amanhã', 1),
  {
    name: 'vipOpen',
    label: 'VIP aberto',
    isOn: ({ vip }) => vip.isOpen,
    turn: ({ vip }, on) => void (vip.isOpen = on),
  },
  {
    name: 'notice',
    label: 'Aviso em todas as páginas',
    isOn: ({ announcements }) => announcements.isPublished(CLOSING_TONIGHT.id),
    turn: ({ announcements }, on) =>
      on ? announcements.publish(CLOSING_TONIGHT) : announcements.withdraw(CLOSING_TONIGHT.id),
  },
  updateSwitch('update', 'Aviso de atualização', 'optional'),
  updateSwitch('updateGate', 'Atualização obrigatória', 'mandatory'),
];

export function turnHouse(service: Service, pressed: Record<string, string>): void {
  for (const { name, turn } of HOUSE_SWITCHES) if (name in pressed) turn(service, pressed[name] === 'on');
}
