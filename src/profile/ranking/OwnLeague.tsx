import type { ReactNode } from 'react';
import type { ServerData } from '../../services/useServerData';
import { LoadState } from '../../theme/LoadState';

interface OwnLeagueProps<League> {
  of: ServerData<League>;
  children: (league: League) => ReactNode;
}

/** The player's own league, which is told by its name only when it is known. */
export const OwnLeague = <League,>({ of, children }: OwnLeagueProps<League>) => (
  <LoadState isLow of={of} failureText="Não foi possível carregar sua liga.">
    {children}
  </LoadState>
);
