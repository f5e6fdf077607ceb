import { dark, ivory } from '../../theme/tokens';
import { litAt } from '../../theme/litFromAbove';
import type { CardTone, CardVariant } from './listCardView';

/** The frame of a card, and of the prize inside it. */
export const CARD_THEMES: Record<CardVariant, Record<'card' | 'panel', object>> = {
  emerald: {
    card: { borderColor: '#2A6548', ...litAt(115, '#16402D', '#0F2B20 55%', '#0B1D17') },
    panel: { borderColor: '#1F5A3F', ...litAt(140, '#0C2219', '#081510') },
  },
  gold: {
    card: { borderColor: '#6E5720', ...litAt(115, '#44360F', '#2E250C 55%', '#1E190A') },
    panel: { borderColor: '#6B5622', ...litAt(140, '#231B08', '#151005') },
  },
  diamond: {
    card: { borderColor: '#34577F', ...litAt(115, '#16304F', '#0F2138 55%', '#0B1726') },
    panel: { borderColor: '#2D4C70', ...litAt(140, '#0D1B30', '#081220') },
  },
};

export const STATUS_TONES: Record<CardTone, string> = {
  open: '#4ADE80',
  warning: '#FBBF24',
  neutral: dark.textSecond,
};

/** An `IvoryTile` for long lists: one view, and nothing to measure. */
export const listTile = {
  borderRadius: 9,
  boxShadow: `1px 2px 0 ${ivory.edge}`,
  ...litAt(155, ivory.face[0], `${ivory.face[1]} 65%`, ivory.face[2]),
};
