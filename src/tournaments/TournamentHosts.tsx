import { GlobalMatchReady } from './GlobalMatchReady';

/** What the tournaments do and show on every screen. Mounted anew for each player. */
export const TournamentHosts = ({ playerId }: { playerId: string }) => (
  <>
    <GlobalMatchReady playerId={playerId} />
  </>
);
