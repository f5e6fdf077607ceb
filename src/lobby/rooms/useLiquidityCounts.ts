import { useEffect, useState } from 'react';
import { api } from '../../services/api';
import { observeSocket } from '../../services/socket';
import type { GameMode } from '../../utils/gameModes';
import { keepIfSame } from '../../utils/keepIfSame';
import { asRecord } from '../../utils/readFields';

/** How many players search a game, by the stake in its shortest decimal form: "0", "2.5". */
export type LiquidityCounts = Partial<Record<string, { searching: number }>>;

const NONE: LiquidityCounts = {};

export const liquidityForStake = (counts: LiquidityCounts, stake: number): { searching: number } | null =>
  counts[String(stake)] ?? null;

/** The players who search in the mode that is shown. */
export function useLiquidityCounts(mode: GameMode): LiquidityCounts {
  const [known, setKnown] = useState({ mode, counts: NONE });

  useEffect(() => {
    const question = new AbortController();
    const take = (payload: unknown) => {
      const { mode: countedMode = mode, byStake } = asRecord(payload);
      if (countedMode !== mode || typeof byStake !== 'object' || !byStake) return;
      // What the socket says is newer than an answer that is still on its way.
      question.abort();
      setKnown((before) => keepIfSame(before, { mode, counts: byStake as LiquidityCounts }));
    };
    api
      .get<unknown>('/notifications/liquidity-counts', { params: { mode }, signal: question.signal })
      .then(({ data }) => {
        if (!question.signal.aborted) take(data);
      })
      .catch(() => undefined);

    const stopListening = observeSocket((socket) => {
      const ask = () => socket.emit('liquidity:counts:request');
      socket.on('connect', ask);
      socket.on('liquidity:counts', take);
      if (socket.connected) ask();
      return () => {
        socket.off('connect', ask);
        socket.off('liquidity:counts', take);
      };
    });
    return () => {
      question.abort();
      stopListening();
    };
  }, [mode]);

  return known.mode === mode ? known.counts : NONE;
}
