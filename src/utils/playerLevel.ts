const XP_PER_GAME = 100;
const XP_PER_WIN = 25;
export const XP_PER_LEVEL = 1000;
const HIGHEST_LEVEL = 99;

const counted = (value: number) => (Number.isFinite(value) ? Math.max(0, value) : 0);

export const xpFromMatchStats = (games: number, wins: number): number =>
  counted(games) * XP_PER_GAME + counted(wins) * XP_PER_WIN;

const levelFromXp = (xp: number): number =>
  Math.min(HIGHEST_LEVEL, Math.floor(counted(xp) / XP_PER_LEVEL) + 1);

export const levelFromMatchStats = (games: number, wins: number): number =>
  levelFromXp(xpFromMatchStats(games, wins));

interface LevelOwner {
  level?: number;
  wallet?: object;
}

/** Without a figure as long as nobody but the device knows the player: it remembers neither level nor money. */
export function playerLevelText(counted: number | null, player: LevelOwner | null | undefined): string {
  const level = counted ?? player?.level ?? (player?.wallet ? 1 : null);
  return `Nível ${level === null ? '—' : String(level).padStart(2, '0')}`;
}

/** Beyond the highest level the bar goes on filling and starting anew. */
export function xpProgressInLevel(xp: number): { now: number; pct: number } {
  const now = counted(xp) % XP_PER_LEVEL;
  return { now, pct: now / XP_PER_LEVEL };
}
