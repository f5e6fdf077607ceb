import type { MatchHistoryEntry } from './matchHistory';

interface HistoryLook {
  paint: readonly [string, string, string];
  border: string;
  bar: string;
  text: string;
}

export const HISTORY_LOOKS: Record<MatchHistoryEntry['result'], HistoryLook> = {
  win: {
    paint: ['#12301F', '#0E1B15', '#10191A'],
    border: 'rgba(34,197,94,0.34)',
    bar: '#22C55E',
    text: '#4ADE80',
  },
  loss: {
    paint: ['#2C1816', '#1A1413', '#15181A'],
    border: 'rgba(248,113,113,0.3)',
    bar: '#F87171',
    text: '#FCA5A5',
  },
  none: {
    paint: ['#131A1C', '#131A1C', '#131A1C'],
    border: 'rgba(255,255,255,0.1)',
    bar: '#64748B',
    text: '#DCE6DD',
  },
};

export const PAINT_STOPS = [0, 0.62, 1] as const;
