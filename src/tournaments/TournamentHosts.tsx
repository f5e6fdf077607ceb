import { GlobalMatchReady } from './calls/GlobalMatchReady';
import { GlobalTournamentBar } from './enrolment/GlobalTournamentBar';
import { TournamentCatalogSyncBridge } from './list/TournamentCatalogSyncBridge';
import { TournamentPrizeInboxBar } from './result/TournamentPrizeInboxBar';
import { TournamentStartReminderBridge } from './calls/TournamentStartReminderBridge';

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
