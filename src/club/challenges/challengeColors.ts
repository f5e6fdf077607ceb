import { cosmeticRarity } from '../../store/cosmetics';

export const CHALLENGE_COLORS = {
  coral: '#FF6B75',
  turquoise: '#33D9D5',
  lilac: '#AE83FF',
  yellow: '#FFDC65',
  mint: '#7CF2B4',
  ink: '#071A1A',
  deep: '#0B2422',
  card: '#0F2A28',
  cardHi: '#14332F',
  line: 'rgba(124,242,180,0.18)',
  text: '#F4FBF8',
  textMid: 'rgba(244,251,248,0.82)',
  textLow: 'rgba(244,251,248,0.62)',
} as const;

interface CelebrationPalette {
  from: string;
  to: string;
  ring: string;
}

const { turquoise, yellow } = CHALLENGE_COLORS;
const COMMON: CelebrationPalette = { from: '#0F5C55', to: '#1F4C8F', ring: turquoise };
const RAREST: CelebrationPalette = { from: '#5A2A7A', to: '#A0457A', ring: yellow };

const PALETTES: Readonly<Partial<Record<string, CelebrationPalette>>> = {
  RARE: { from: '#1F4C8F', to: '#4B3A9A', ring: turquoise },
  EPIC: { from: '#4B2C8F', to: '#7B3C9E', ring: yellow },
  LEGENDARY: RAREST,
  LEGACY: RAREST,
};

/** The rarer the item, the warmer. */
export const celebrationPalette = (rarity: string | undefined): CelebrationPalette =>
  PALETTES[rarity ?? ''] ?? COMMON;

export const rarityColor = (rarity: string): string => cosmeticRarity(rarity).color;
