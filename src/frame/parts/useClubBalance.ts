import { useEffect, useState } from 'react';
import { api } from '../../services/api';
import { useWhenLineIsBack } from '../../services/useWhenLineIsBack';
import { useClubCoinsStore } from '../../store/clubCoins.store';
import { useNameGlowStore } from '../../store/nameGlow.store';
import { asFinite, asRecord, asText } from '../../utils/readFields';

interface ClubBalance {
  /** Club coins; null until they are known. */
  balance: number | null;
  /** Colour that the player bought for the name. */
  nameGlow: string | null;
}

/** Asks once for each session, and once more when a lost line is back; without a token there is nobody to ask for. */
export function useClubBalance(accessToken: string | null): ClubBalance {
  const balance = useClubCoinsStore((state) => state.balance);
  const nameGlow = useNameGlowStore((state) => state.color);

  const [failedToken, setFailedToken] = useState<string | null>(null);
  const hasFailed = accessToken !== null && failedToken === accessToken;
  useWhenLineIsBack(hasFailed, () => setFailedToken(null));

  useEffect(() => {
    if (!accessToken || hasFailed) return;
    const request = new AbortController();
    api
      .get('/cosmetics/balance', { signal: request.signal, tellsOwnErrors: true })
      .then(({ data }) => {
        if (request.signal.aborted) return;
        const club = asRecord(data);
        const coins = asFinite(club.balance);
        if (coins !== undefined) useClubCoinsStore.getState().setBalance(coins);
        useNameGlowStore.setState({ color: asText(club.nameGlow) ?? null });
      })
      .catch(() => {
        if (!request.signal.aborted) setFailedToken(accessToken);
      });
    return () => request.abort();
  }, [accessToken, hasFailed]);

  return accessToken ? { balance, nameGlow } : { balance: null, nameGlow: null };
}
