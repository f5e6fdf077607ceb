import type { Outfit } from '../cosmetics/wardrobes';
import type { NewAccount } from './accounts';
import { exampleCpf } from './exampleCpf';

interface DemoPlayer extends NewAccount {
  email: string;
  realCents: number;
  outfit: Outfit;
  paidMatches?: number;
  clubCoins?: number;
}

/** Ready-made players, so that nobody has to sign up to look around. */
export const DEMO_PLAYERS: readonly DemoPlayer[] = [
  {
    name: 'Renata',
    email: 'renata@pedravox.example',
    phone: '+5511987654321',
    phoneVerified: true,
    cpf: exampleCpf(),
    cpfVerified: true,
    kycStatus: 'APPROVED',
    portrait: 'renata.png',
    level: 12,
    clubCoins: 340,
    paidMatches: 64,
    realCents: 6425,
    outfit: {
      tilePlacementFx: 'brasa',
      winAnimation: 'noite-de-sao-joao',
      reactions: ['fogo', 'ta_na_mesa'],
      tomatoes: 5,
    },
  },
  {
    name: 'Davi',
    email: 'davi@pedravox.example',
    phone: '+5521976543210',
    phoneVerified: true,
    portrait: 'davi.png',
    level: 8,
    clubCoins: 45,
    realCents: 1200,
    outfit: {
      tilePlacementFx: 'gelo',
      winAnimation: 'batida-seca',
      reactions: ['pensando', 'joga_logo'],
      tomatoes: 3,
    },
  },
  // From the days of phone-only sign-in: enters by a code, and then has to set e-mail and password.
  {
    name: 'Tião',
    email: '',
    phone: '+5531988776655',
    phoneVerified: true,
    credentialsRequired: true,
    portrait: 'tiao.png',
    level: 21,
    realCents: 3500,
    outfit: {
      tilePlacementFx: 'sol',
      winAnimation: 'coroa-de-pedras',
      reactions: ['cafezinho', 'segura_essa'],
      tomatoes: 2,
    },
  },
];
