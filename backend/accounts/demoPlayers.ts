import type { ChallengePast } from '../club/clubChallenges';
import type { Outfit } from '../cosmetics/wardrobes';
import type { MatchPast } from '../records/beginPast';
import type { LeaguePast } from '../records/regulars';
import type { NewAccount } from './accounts';
import { exampleCpf } from './exampleCpf';

interface DemoPlayer extends NewAccount {
  email: string;
  realCents: number;
  outfit: Outfit;
  rebateCents?: number;
  vipDays?: number;
  clubCoins?: number;
  matchPast: MatchPast;
  leaguePast: LeaguePast;
  challengePast: ChallengePast;
}

/** Ready-made players, so that nobody has to sign up to look around. */
export const DEMO_PLAYERS: readonly DemoPlayer[] = [
  {
    name: 'Renata',
    createdAt: Date.parse('2025-03-10T15:00:00Z'),
    email: 'renata@pedravox.example',
    phone: '+5511987654321',
    phoneVerified: true,
    cpf: exampleCpf(),
    cpfVerified: true,
    kycStatus: 'APPROVED',
    matchPast: { games: 100, wins: 57 },
    leaguePast: { week: 112, month: 650, lastWeek: 64, lastMonth: 210, monthBefore: 590 },
    challengePast: { streak: 4, stamps: [1, 2, 3] },
    clubCoins: 340,
    rebateCents: 90,
    realCents: 6425,
    outfit: {
      worn: [
        'avatar-renata',
        'fundo-renata',
        'titulo-pe-quente',
        'insignia-estrela',
        'batida-seca',
        'efeito-brasa',
        'reacao-palmas',
        'reacao-ta-na-mesa',
      ],
      kept: ['avatar-gato', 'fundo-luar'],
      tomatoes: 5,
    },
  },
  {
    name: 'Davi',
    createdAt: Date.parse('2025-08-02T15:00:00Z'),
    email: 'davi@pedravox.example',
    phone: '+5521976543210',
    phoneVerified: true,
    isVerifiedCreator: true,
    matchPast: { games: 62, wins: 34 },
    leaguePast: { week: 43, month: 905, lastMonth: 940 },
    challengePast: { streak: 1, stamps: [1, 3] },
    clubCoins: 45,
    vipDays: 30,
    realCents: 1200,
    outfit: {
      worn: [
        'avatar-davi',
        'fundo-davi',
        'titulo-mao-de-pedra',
        'batida-seca',
        'efeito-gelo',
        'reacao-pensando',
      ],
      kept: ['fundo-feltro', 'reacao-joga-logo'],
      tomatoes: 3,
    },
  },
  // From the days of phone-only sign-in: enters by a code, and then has to set e-mail and password.
  {
    name: 'Tião',
    createdAt: Date.parse('2024-11-21T15:00:00Z'),
    email: '',
    phone: '+5531988776655',
    phoneVerified: true,
    credentialsRequired: true,
    matchPast: { games: 170, wins: 128 },
    leaguePast: { week: 88, month: 1240, lastWeek: 30, lastMonth: 1010 },
    challengePast: { streak: 12, stamps: [1, 3] },
    realCents: 3500,
    outfit: {
      worn: [
        'avatar-tiao',
        'fundo-tiao',
        'insignia-coracao',
        'batida-noite-de-sao-joao',
        'brilho-estreia',
        'efeito-sol',
        'reacao-cafezinho',
        'reacao-segura-essa',
      ],
      tomatoes: 2,
    },
  },
];
