import { Fragment, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomNavStore } from '../../frame/bottomNav.store';
import { FeaturedPlace, rememberFeaturedHeight } from '../../lobby/FeaturedPlace';
import { useProtectionStore } from '../../protection/protection.store';
import { IconTrophy } from '../../theme/icons';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { isMonetaryTournament } from '../../store/tournamentRecord';
import { useLobbyCards } from './useLobbyCards';
import { useTournamentList } from './useTournamentList';

/** Those that the server recommends, on the lobby's home. */
export function FeaturedTournaments() {
  const rests = useBottomNavStore(({ lobbyTab }) => lobbyTab !== 'inicio');
  const { data, failure } = useTournamentList('/game/tournaments?featuredOnHome=true', { rests });
  const hidesMoney = useProtectionStore(({ protection }) => protection?.hidesMoneyPromotions === true);
  const shown = (data?.tournaments ?? []).filter(
    (tournament) => !(hidesMoney && isMonetaryTournament(tournament)),
  );
  const { renderCard, dialogs } = useLobbyCards({ list: data, shown, rests });
  const section = useRef<View>(null);
  const count = data && shown.length;
  useEffect(() => {
    if (count !== null) rememberFeaturedHeight(section.current?.getBoundingClientRect().height ?? 0);
  }, [count]);
  return (
    <>
      {!data && !failure && <FeaturedPlace />}
      {shown.length > 0 && (
        <View ref={section}>
          <FadeIn style={styles.section}>
            <View style={styles.heading}>
              <IconTrophy size={19} strokeWidth={2.2} color={dark.textSecond} />
              <Text accessibilityRole="header" style={styles.title}>
                Torneios em destaque
              </Text>
            </View>
            {shown.map((tournament) => (
              <Fragment key={tournament.id}>{renderCard(tournament)}</Fragment>
            ))}
          </FadeIn>
        </View>
      )}
      {dialogs}
    </>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  title: { color: dark.text, ...typeset.money, fontWeight: '800' },
});
