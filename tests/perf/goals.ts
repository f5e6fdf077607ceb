interface Figure {
  /** At most this much is good. */
  goal: number;
  digits?: number;
  unit?: string;
}

const missed: string[] = [];

/** One line of the report, with the figure's goal. */
export function judge(name: string, value: number, { goal, digits = 0, unit = '' }: Figure): string {
  const isMissed = !(value <= goal);
  if (isMissed) missed.push(name);
  const shown = `${value.toFixed(digits)}${unit}`;
  return `  ${name.padEnd(58)}${shown.padStart(8)}, goal at most ${goal}${unit}${isMissed ? '  MISSED' : ''}`;
}

export const missedGoals = (): readonly string[] => missed;
