import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';
import { useLoyaltyStore } from '../../club/loyalty.store';
import { useInsetOnRoute } from '../../frame/useBottomNavContentInset';
import { useLobbyStore } from '../../lobby/lobby.store';
import { DOUBLE_TAP_MS, useTapGuard } from '../../theme/dialogs/useTapGuard';
import { scrollIntoSight } from '../../theme/motion/scrollIntoSight';
import { InPersonTournamentCard } from './InPersonTournamentCard';
import { TournamentEntryModals } from '../enrolment/TournamentEntryModals';
import { TournamentListCard } from './TournamentListCard';
import type { TournamentCatalogReply, TournamentRecord } from '../../store/tournamentRecord';
import { useTournamentEntry } from '../enrolment/useTournamentEntry';
import { useFriends } from './useFriends';

interface LobbyCardsOptions {
  list: TournamentCatalogReply | null;
  /** Those of the list that are drawn. */
  shown: readonly TournamentRecord[];
  /** The player is at the other tab. */
  rests: boolean;
}

/** The cards of a list, of which one at a time is open, and the dialogs that they lead to. */
export function useLobbyCards({ list, shown, rests }: LobbyCardsOptions) {
  const friends = useFriends(list, rests);
  const entry = useTournamentEntry(friends.myActiveReferrals);
  const membershipVipActive = useLoyaltyStore((state) => state.isVip);
  const houseEdgePercent = useLobbyStore(({ config }) => config.houseEdgePercent);
  const [openId, setOpenId] = useState<string | null>(null);
  if (openId !== null && (rests || !shown.some(({ id }) => id === openId))) setOpenId(null);
  const toggledAt = useRef(0);
  const toggle = useCallback((id: string) => {
    // The second tap of a quick pair would take back the first.
    if (Date.now() - toggledAt.current < DOUBLE_TAP_MS) return;
    toggledAt.current = Date.now();
    setOpenId((open) => (open === id ? null : id));
  }, []);
  const openCard = useRef<View>(null);
  const coveredBelow = useInsetOnRoute('Main', 8);
  const showOpenCard = useEffectEvent(() => scrollIntoSight(openCard.current, coveredBelow));
  useEffect(() => {
    if (openId !== null) showOpenCard();
  }, [openId]);

  // One that begins, or begins at another time, moves the others.
  const tapGuard = useTapGuard(shown.map(({ id }) => id).join(), { isNew: false });

  const renderCard = (tournament: TournamentRecord) => {
    const common = { t: tournament, houseEdgePercent, membershipVipActive, ...friends };
    return tournament.is_in_person ? (
      <InPersonTournamentCard {...common} onPress={entry.openInPerson} />
    ) : (
      <TournamentListCard
        {...common}
        ref={tournament.id === openId ? openCard : undefined}
        expanded={tournament.id === openId}
        onToggle={toggle}
        onJoin={entry.handleOpenTournament}
        isJoining={entry.isOpening && tournament.id === openId}
      />
    );
  };
  return { renderCard, openId, tapGuard, dialogs: <TournamentEntryModals entry={entry} friends={friends} /> };
}
