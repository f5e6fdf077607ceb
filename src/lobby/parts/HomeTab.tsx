import { lazy, Suspense, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useInsetOnRoute } from '../../frame/useBottomNavContentInset';
import { mayHaveLobbyCard, useClubChallengesStore } from '../../club/clubChallenges.store';
import { openRoute } from '../../navigation/navigationRef';
import { canOfferPush } from '../../notifications/devicePush';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { desktopColumn, screenColumnStyle } from '../../theme/layout';
import { OfferPlace } from '../../theme/OfferCard';
import { keptHeight } from '../../theme/placeHeights';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { loadOnce } from '../../utils/loadOnce';
import { FriendChallenge } from '../challenge/FriendChallenge';
import { FEATURED_PLACE, FeaturedPlace } from '../FeaturedPlace';
import { LiquidityAlertBar } from '../liquidityAlerts/LiquidityAlertBar';
import { setLobby, shownRoomsState, useLobbyStore } from '../lobby.store';
import { isFree1v1TableOpen } from '../lobbyRooms';
import { sectionsForEnabledModes, type LobbySection } from '../model/sections';
import { SectionRooms } from '../rooms/SectionRooms';
import { useSectionRooms } from '../rooms/useSectionRooms';
import { useRoomsLockStore } from '../roomsLock.store';
import { afterTables } from './afterTables';
import { HomeInfoRow } from './HomeInfoRow';
import { HomeLobbyPromoBanner } from './HomeLobbyPromoBanner';
import { ModeTabs } from './ModeTabs';
import { LIST_GAP, LIST_SIDE } from '../useLobbyColumn';
import { WaitingPlayers } from './WaitingPlayers';

const chooseSection = (section: LobbySection) => setLobby({ section, choseSection: true });
const choosePieceDraw = (allowPieceDraw: boolean) => setLobby({ allowPieceDraw });

function Sections() {
  const modes = useLobbyStore(({ hasConfig, config, lastModes }) =>
    hasConfig ? config.enabledModes : lastModes,
  );
  const section = useLobbyStore((state) => state.section);
  const hasConfig = useLobbyStore((state) => state.hasConfig);
  return (
    <ModeTabs
      sections={sectionsForEnabledModes(modes)}
      selected={hasConfig ? section : null}
      onSelect={chooseSection}
    />
  );
}

const RulesModal = lazy(
  loadOnce(async () => ({ default: (await import('../../table/PedravoxRulesModal')).PedravoxRulesModal })),
);

const useFreeTableIsOpen = () => useLobbyStore(({ rooms }) => isFree1v1TableOpen(rooms));

/** What the chosen mode is like, and how it is played. */
function SectionInfo() {
  const section = useLobbyStore((state) => state.section);
  const hasConfig = useLobbyStore((state) => state.hasConfig);
  const allowPieceDraw = useLobbyStore((state) => state.allowPieceDraw);
  const isFreeTableOpen = useFreeTableIsOpen();
  const isPaidTableThere = useSectionRooms('1v1').some(({ buyIn }) => buyIn !== null);
  const [showsRules, setShowsRules] = useState(false);
  const [hasShownRules, setHasShownRules] = useState(false);
  if (showsRules && !hasShownRules) setHasShownRules(true);
  useCloseOnLeave(() => setShowsRules(false));
  const pieceDrawForFree = isFreeTableOpen ? 'note' : null;
  return (
    <>
      <HomeInfoRow
        section={section}
        hasConfig={hasConfig}
        pieceDraw={isPaidTableThere ? 'choice' : pieceDrawForFree}
        allowPieceDraw={allowPieceDraw}
        onPieceDraw={choosePieceDraw}
        onHowToPlay={() => setShowsRules(true)}
      />
      {hasShownRules && (
        <Suspense fallback={null}>
          <RulesModal
            visible={showsRules}
            focus={section === '2v2' ? '1v1' : section}
            onClose={() => setShowsRules(false)}
          />
        </Suspense>
      )}
    </>
  );
}

/** Where a friend can be invited to a match. */
function useIsFriendOffered(): boolean {
  const isSolo = useLobbyStore((state) => state.section === '1v1');
  const isLoading = useLobbyStore((state) => shownRoomsState(state) === 'pending');
  const locked = useRoomsLockStore((state) => state.locked);
  const isOpen = useFreeTableIsOpen();
  return (isOpen || isLoading) && isSolo && !locked;
}

function Promo() {
  const promo = useLobbyStore(({ roomsState, config }) => (roomsState === 'ok' ? config.homePromo : null));
  return promo && <HomeLobbyPromoBanner promo={promo} />;
}

const ClubChallengeLobbyCard = afterTables(
  async () => (await import('../../club/ClubChallengeLobbyCard')).ClubChallengeLobbyCard,
  <OfferPlace />,
);
const HomeRankingPodium = afterTables(
  async () => (await import('../../profile/HomeRankingPodium')).HomeRankingPodium,
);
const FeaturedTournaments = afterTables(
  async () => (await import('../../tournaments/TournamentsTab')).FeaturedTournaments,
  <FeaturedPlace />,
);

const openRanking = (period: string) => openRoute('Leaderboard', { period, navContext: 'inicio' });

/** Where no call can arrive, none is offered, nor while there are no tables. */
function TableAlerts() {
  const isWanted = useLobbyStore((state) => state.section === '1v1' && shownRoomsState(state) === 'ok');
  const locked = useRoomsLockStore((state) => state.locked);
  const rooms = useSectionRooms('1v1');
  return canOfferPush() && isWanted && !locked && <LiquidityAlertBar rooms={rooms} />;
}

const AboveTables = () => (
  <>
    <Sections />
    <SectionInfo />
  </>
);

/** Below it what leads to the tables would leave none in sight. */
const ROOMY_WINDOW_H = 640;

/** The tables, and all that leads to them. */
export function HomeTab() {
  const paddingBottom = useInsetOnRoute('Main', 20);
  // Only what scrolls along leaves room for a table there.
  const isLying = useIsLowWindow();
  const isLow = useIsLowWindow(ROOMY_WINDOW_H);
  // Where no room is kept for them, those that come would push the tables down.
  const [areFeaturedFirst] = useState(() => keptHeight(FEATURED_PLACE) > 0);
  const isFriendOffered = useIsFriendOffered();
  const hasClubCard = useClubChallengesStore(mayHaveLobbyCard);
  const areTablesMissing = useLobbyStore((state) => shownRoomsState(state) === 'error');
  const hasOffers = isFriendOffered || (hasClubCard && !areTablesMissing);
  const tables = <SectionRooms key="tables" />;
  const offers = (
    <WaitingPlayers key="offers" hasOffers={hasOffers}>
      <ClubChallengeLobbyCard />
      <FriendChallenge isOffered={isFriendOffered} />
    </WaitingPlayers>
  );
  return (
    <View style={[desktopColumn, screenColumnStyle]}>
      {!isLying && <AboveTables />}
      <ScrollView
        style={screenColumnStyle}
        contentContainerStyle={{ paddingBottom }}
        showsVerticalScrollIndicator={false}
      >
        {isLying && <AboveTables />}
        <View style={styles.list}>
          {isLow && tables}
          {/* Without them the row comes and goes with those who wait: no table may stand below it. */}
          {hasOffers && offers}
          {areFeaturedFirst && <FeaturedTournaments />}
          {!isLow && tables}
          {!areFeaturedFirst && <FeaturedTournaments />}
          {!hasOffers && offers}
          <Promo />
          <TableAlerts />
          <HomeRankingPodium onOpenRanking={openRanking} />
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: LIST_GAP, paddingHorizontal: LIST_SIDE },
});
