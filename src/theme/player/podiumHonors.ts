/** A place on the podium of a leaderboard, shown for a while beside the player's name. */
export interface PodiumHonor {
  place: number;
  kind: string;
  /** The period as the server names it. */
  periodKey: string;
  /** ISO times; the honour ends at the second one. */
  validFrom: string;
  expiresAt: string;
}

/** At most one of the month, then one of the week. */
export function visiblePodiumHonors(
  honors: readonly PodiumHonor[] | null | undefined,
  nowMs: number,
): PodiumHonor[] {
  const current = (honors ?? []).filter(
    ({ place, validFrom, expiresAt }) =>
      [1, 2, 3].includes(place) && Date.parse(validFrom) <= nowMs && nowMs < Date.parse(expiresAt),
  );
  return ['MONTH', 'WEEK'].flatMap((kind) => current.find((honor) => honor.kind === kind) ?? []);
}
