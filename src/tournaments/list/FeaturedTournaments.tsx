import { useBottomNavStore } from '../../frame/bottomNav.store';
import { FEATURED_PLACE, FeaturedPlace } from '../../lobby/FeaturedPlace';
import { useProtectionStore } from '../../protection/protection.store';
import { isMonetaryTournament } from '../../store/tournamentRecord';
import { KeptPlace } from '../../theme/KeptPlace';
import { FeaturedRow } from './FeaturedRow';
import { useLobbyCards } from './useLobbyCards';
import { useTournamentList } from './useTournamentList';

/** Those that the server recommends, on the lobby's home. */
export function FeaturedTournaments() {
  const rests = useBottomNavStore(({ lobbyTab }) => lobbyTab !== 'inicio');
  const list = useTournamentList('/game/tournaments?featuredOnHome=true', { rests, tellsOwnErrors: true });
  const { data, failure, isRefreshing, refresh } = list;
  const hidesMoney = useProtectionStore(({ protection }) => protection?.hidesMoneyPromotions === true);
  const shown = (data?.tournaments ?? []).filter(
    (tournament) => !(hidesMoney && isMonetaryTournament(tournament)),
  );
  const { renderCard, openId, tapGuard, dialogs } = useLobbyCards({ list: data, shown, rests });
  const hasFailed = !data && failure !== null && !isRefreshing;
  return (
    <>
      {shown.length > 0 ? (
        <KeptPlace {...FEATURED_PLACE} isFilled isUnfolded={openId !== null} style={tapGuard}>
          <FeaturedRow shown={shown} openId={openId} renderCard={renderCard} />
        </KeptPlace>
      ) : (
        <FeaturedPlace isEmpty={data !== null} {...(hasFailed && { onRetry: () => void refresh() })} />
      )}
      {dialogs}
    </>
  );
}
