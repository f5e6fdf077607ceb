import { Fragment, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomNavStore } from '../../frame/bottomNav.store';
import { rememberFeaturedHeight } from '../../lobby/featuredHeight';
import { FeaturedHeading, FeaturedPlace } from '../../lobby/FeaturedPlace';
import { useProtectionStore } from '../../protection/protection.store';
import { FadeIn } from '../../theme/motion/FadeIn';
import { isMonetaryTournament } from '../../store/tournamentRecord';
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
  const { renderCard, dialogs } = useLobbyCards({ list: data, shown, rests });
  const section = useRef<View>(null);
  const count = data && shown.length;
  useEffect(() => {
    if (count !== null) rememberFeaturedHeight(section.current?.getBoundingClientRect().height ?? null);
  }, [count]);
  const hasFailed = !data && failure !== null && !isRefreshing;
  return (
    <>
      {shown.length > 0 ? (
        <View ref={section} style={styles.section}>
          <FeaturedHeading />
          <FadeIn style={styles.section}>
            {shown.map((tournament) => (
              <Fragment key={tournament.id}>{renderCard(tournament)}</Fragment>
            ))}
          </FadeIn>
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

const styles = StyleSheet.create({
  section: { gap: 8 },
});
