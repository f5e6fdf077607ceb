import { useEffect } from 'react';
import { observeSocket } from '../../services/socket';
import { useServerData } from '../../services/useServerData';
import type { GameMode } from '../../utils/gameModes';
import { asRecord } from '../../utils/readFields';

/** How many players search a game, by the stake in its shortest decimal form: "0", "2.5". */
export type LiquidityCounts = Partial<Record<string, { searching: number }>>;

const NONE: LiquidityCounts = {};

export const liquidityForStake = (counts: LiquidityCounts, stake: number): { searching: number } | null =>
  counts[String(stake)] ?? null;

/** Null for what says nothing of this mode. */
function readCounts(payload: unknown, mode: GameMode): LiquidityCounts | null {
  const { mode: countedMode = mode, byStake } = asRecord(payload);
  return countedMode === mode && typeof byStake === 'object' ? (byStake as LiquidityCounts | null) : null;
}

/** The players who search in the mode that is shown. */
export function useLiquidityCounts(mode: GameMode): LiquidityCounts {
  const { data, hold } = useServerData(
    `/notifications/liquidity-counts?mode=${mode}`,
    (reply) => readCounts(reply, mode),
    // Without them the tables lack a line that nobody misses.
    { tellsOwnErrors: true },
  );

  useEffect(
    () =>
      observeSocket((socket) => {
        const ask = () => socket.emit('liquidity:counts:request');
        const take = (payload: unknown) => {
          const counts = readCounts(payload, mode);
          if (counts) hold(counts);
        };
        socket.on('connect', ask);
        socket.on('liquidity:counts', take);
        if (socket.connected) ask();
        return () => {
          socket.off('connect', ask);
          socket.off('liquidity:counts', take);
        };
      }),
    [mode, hold],
  );

  return data ?? NONE;
}
