import { GlobalMatchReady } from './GlobalMatchReady';
import { GlobalTournamentBar } from './GlobalTournamentBar';
import { TournamentCatalogSyncBridge } from './TournamentCatalogSyncBridge';
import { TournamentPrizeInboxBar } from './TournamentPrizeInboxBar';
import { TournamentStartReminderBridge } from './TournamentStartReminderBridge';

/** What the tournaments do and show on every screen. Mounted anew for each player. */
export const TournamentHosts = ({ playerId }: { playerId: string }) => (
  <>
    <GlobalTournamentBar />
    <TournamentStartReminderBridge />
    <TournamentCatalogSyncBridge playerId={playerId} />
    <TournamentPrizeInboxBar />
    <GlobalMatchReady playerId={playerId} />
  </>
);
