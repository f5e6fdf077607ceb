import type { NewAccount } from '../accounts/accounts';
import type { Outfit } from '../cosmetics/wardrobes';

/** League points that a player has when the service begins. */
export interface LeaguePast {
  week: number;
  /** With those of the week. */
  month: number;
  lastWeek?: number;
  lastMonth?: number;
  monthBefore?: number;
}

export type HousePlayer = NewAccount & { outfit: Outfit; leaguePast: LeaguePast };

/** More accounts of the house: company that changes, and rankings that live from the start. */
export const REGULARS: readonly HousePlayer[] = [
  {
    name: 'Jorginho',
    outfit: {
      worn: ['avatar-onca', 'fundo-luar', 'titulo-mao-de-pedra', 'batida-coroa-de-pedras', 'efeito-fenix'],
    },
    isVerifiedCreator: true,
    leaguePast: { week: 260, month: 4260, lastWeek: 180, lastMonth: 3900, monthBefore: 640 },
  },
  {
    name: 'Dona Célia',
    outfit: { worn: ['avatar-gato', 'fundo-azulejo', 'batida-sol-da-vila', 'efeito-orvalho'] },
    leaguePast: { week: 74, month: 720, lastWeek: 40, lastMonth: 560 },
  },
  {
    name: 'Wellington',
    outfit: { worn: ['avatar-tucano', 'fundo-calcadao', 'batida-roda-de-samba', 'efeito-tempestade'] },
    leaguePast: { week: 96, month: 610, lastWeek: 52, lastMonth: 430 },
  },
  {
    name: 'Larissa',
    outfit: {
      worn: [
        'avatar-arara',
        'fundo-entardecer',
        'titulo-pe-quente',
        'batida-noite-de-sao-joao',
        'efeito-eclipse',
      ],
    },
    leaguePast: { week: 39, month: 455, lastWeek: 61, lastMonth: 700 },
  },
  {
    name: 'Rafa do Bar',
    outfit: { worn: ['avatar-capivara', 'fundo-feltro', 'batida-seca', 'efeito-brasa'] },
    leaguePast: { week: 13, month: 390, lastMonth: 210 },
  },
  {
    name: 'Seu Osvaldo',
    outfit: { worn: ['avatar-capivara', 'fundo-calcadao', 'batida-sol-da-vila', 'efeito-madeira'] },
    leaguePast: { week: 26, month: 310, lastMonth: 480 },
  },
  {
    name: 'Jéssica',
    outfit: { worn: ['avatar-gato', 'fundo-entardecer', 'batida-seca', 'efeito-gelo'] },
    leaguePast: { week: 16, month: 120 },
  },
];
