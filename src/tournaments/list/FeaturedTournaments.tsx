import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { useBottomNavStore } from '../../frame/bottomNav.store';
import { rememberFeaturedHeight } from '../../lobby/featuredHeight';
import { FeaturedPlace } from '../../lobby/FeaturedPlace';
import { useProtectionStore } from '../../protection/protection.store';
import { isMonetaryTournament } from '../../store/tournamentRecord';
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
  const { renderCard, openId, dialogs } = useLobbyCards({ list: data, shown, rests });
  const section = useRef<View>(null);
  const count = data && shown.length;
  const isOpen = openId !== null;
  useEffect(() => {
    if (count !== null && !isOpen)
      rememberFeaturedHeight(section.current?.getBoundingClientRect().height ?? null);
  }, [count, isOpen]);
  const hasFailed = !data && failure !== null && !isRefreshing;
  return (
    <>
      {shown.length > 0 ? (
        <View ref={section}>
          <FeaturedRow shown={shown} openId={openId} renderCard={renderCard} />
        </View>
      ) : (
        <FeaturedPlace
          {...(data && { text: 'Nenhum torneio em destaque agora.' })}
          {...(hasFailed && {
            text: 'Não foi possível carregar os torneios.',
            onRetry: () => void refresh(),
          })}
        />
      )}
      {dialogs}
    </>
  );
}
