const PLACE_COLORS: Partial<Record<number, string>> = { 1: '#ffd700', 2: '#c0c0c0' };

/** Gold and silver; whoever comes after them has bronze. */
export const placeColor = (place: number): string => PLACE_COLORS[place] ?? '#cd7f32';
