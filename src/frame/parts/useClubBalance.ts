import { useEffect, useState } from 'react';
import { api } from '../../services/api';

interface ClubBalance {
  /** Club coins; null until they are known. */
  balance: number | null;
  /** Colour that the player bought for the name. */
  nameGlow: string | null;
}

const NOTHING_KNOWN: ClubBalance = { balance: null, nameGlow: null };

/** Asks once for each session; without a token there is nobody to ask for. */
export function useClubBalance(accessToken: string | null): ClubBalance {
  const [club, setClub] = useState(NOTHING_KNOWN);

  useEffect(() => {
    if (!accessToken) return;
    const request = new AbortController();
    api
      .get<{ balance?: unknown; nameGlow?: unknown } | null>('/cosmetics/balance', { signal: request.signal })
      .then(({ data }) => {
        if (request.signal.aborted) return;
        setClub((known) => ({
          balance: typeof data?.balance === 'number' ? data.balance : known.balance,
          nameGlow: typeof data?.nameGlow === 'string' ? data.nameGlow : null,
        }));
      })
      .catch(() => undefined);
    return () => request.abort();
  }, [accessToken]);

  return accessToken ? club : NOTHING_KNOWN;
}
