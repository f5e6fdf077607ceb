import { useEffect, useState } from 'react';
import { useWhenLineIsBack } from '../../services/useWhenLineIsBack';
import { refreshClubBalance, useClubCoinsStore } from '../../store/clubCoins.store';
import { useNameGlowStore } from '../../store/nameGlow.store';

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
    refreshClubBalance(request.signal).catch(() => {
      if (!request.signal.aborted) setFailedToken(accessToken);
    });
    return () => request.abort();
  }, [accessToken, hasFailed]);

  return accessToken ? { balance, nameGlow } : { balance: null, nameGlow: null };
}
