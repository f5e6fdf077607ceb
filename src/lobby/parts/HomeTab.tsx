import { lazy, Suspense, useRef, useState, type ComponentType, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInsetOnRoute } from '../../frame/useBottomNavContentInset';
import { CLUB_CHALLENGE_CARD_H } from '../../club/clubChallenges.store';
import { openRoute } from '../../navigation/navigationRef';
import { canOfferPush } from '../../notifications/devicePush';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { desktopColumn, screenColumnStyle } from '../../theme/layout';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { loadOnce } from '../../utils/loadOnce';
import { FriendChallenge } from '../challenge/FriendChallenge';
import { FeaturedPlace } from '../FeaturedPlace';
import { LiquidityAlertBar } from '../liquidityAlerts/LiquidityAlertBar';
import { setLobby, shownRoomsState, useLobbyStore } from '../lobby.store';
import { isFree1v1TableOpen } from '../lobbyRooms';
import { sectionsForEnabledModes, type LobbySection } from '../model/sections';
import { SectionRooms } from '../rooms/SectionRooms';
import { useSectionRooms } from '../rooms/useSectionRooms';
import { useRoomsLockStore } from '../roomsLock.store';
import { HomeInfoRow } from './HomeInfoRow';
import { HomeLobbyPromoBanner } from './HomeLobbyPromoBanner';
import { HomeScroll } from './HomeScroll';
import { ModeTabs } from './ModeTabs';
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

function ChallengeOffer() {
  const isSolo = useLobbyStore((state) => state.section === '1v1');
  const isLoading = useLobbyStore((state) => shownRoomsState(state) === 'pending');
  const locked = useRoomsLockStore((state) => state.locked);
  const isOpen = useFreeTableIsOpen();
  return <FriendChallenge isOffered={(isOpen || isLoading) && isSolo && !locked} />;
}

function Promo() {
  const promo = useLobbyStore(({ roomsState, config }) => (roomsState === 'ok' ? config.homePromo : null));
  return promo && <HomeLobbyPromoBanner promo={promo} />;
}

/**
 * Comes after the tables, which nobody should wait for. Without its script the lobby only lacks the part. `place` keeps
 * its room from the start, so that nothing moves under a finger.
 */
function afterTables<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  place: ReactNode = null,
) {
  const loadPart = loadOnce(load);
  const Part = lazy(async (): Promise<{ default: ComponentType<Props> }> => ({
    default: await loadPart().catch(() => () => null),
  }));
  return function LaterPart(props: Props) {
    const areRoomsThere = useLobbyStore((state) => shownRoomsState(state) === 'ok');
    return areRoomsThere ? (
      <Suspense fallback={place}>
        <Part {...props} />
      </Suspense>
    ) : (
      place
    );
  };
}

const ClubChallengeLobbyCard = afterTables(
  async () => (await import('../../club/ClubChallengeLobbyCard')).ClubChallengeLobbyCard,
  <View style={{ height: CLUB_CHALLENGE_CARD_H }} />,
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
    <WaitingPlayers />
  </>
);

/** The tables, and all that leads to them. */
export function HomeTab() {
  const paddingBottom = useInsetOnRoute('Main', 20);
  // Only what scrolls along leaves room for a table there.
  const isLow = useIsLowWindow();
  const tables = useRef<View>(null);
  return (
    <View style={[desktopColumn, screenColumnStyle]}>
      {!isLow && <AboveTables />}
      <HomeScroll tables={tables} contentContainerStyle={{ paddingBottom }}>
        {isLow && <AboveTables />}
        <View style={styles.list}>
          <ClubChallengeLobbyCard />
          <ChallengeOffer />
          <FeaturedTournaments />
          <View ref={tables}>
            <SectionRooms />
          </View>
          <Promo />
          <TableAlerts />
          <HomeRankingPodium onOpenRanking={openRanking} />
        </View>
      </HomeScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8, paddingHorizontal: 12 },
});
