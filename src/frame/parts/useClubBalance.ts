import { useEffect, useState } from 'react';
import { api } from '../../services/api';
import { asFinite, asRecord, asText } from '../../utils/readFields';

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
      .get('/cosmetics/balance', { signal: request.signal })
      .then(({ data }) => {
        if (request.signal.aborted) return;
        const { balance, nameGlow } = asRecord(data);
        setClub((known) => ({
          balance: asFinite(balance) ?? known.balance,
          nameGlow: asText(nameGlow) ?? null,
        }));
      })
      .catch(() => undefined);
    return () => request.abort();
  }, [accessToken]);

  return accessToken ? club : NOTHING_KNOWN;
}
