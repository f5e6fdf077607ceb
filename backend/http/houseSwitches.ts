import type { Service } from '../service';

interface HouseSwitch {
  name: string;
  label: string;
  isOn: (service: Service) => boolean;
  turn: (service: Service, on: boolean) => void;
}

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
];

export function turnHouse(service: Service, pressed: Record<string, string>): void {
  for (const { name, turn } of HOUSE_SWITCHES) if (name in pressed) turn(service, pressed[name] === 'on');
}
