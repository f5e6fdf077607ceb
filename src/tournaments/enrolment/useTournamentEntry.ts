import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useLoyaltyStore } from '../../club/loyalty.store';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { checkPlayGates } from '../../lobby/checkPlayGates';
import { isGpsRequiredForPlay } from '../../lobby/playLocation';
import { openRoute } from '../../navigation/navigationRef';
import { paidLobbyBlock } from '../../protection/paidPlayProtection';
import { useProtectionStore } from '../../protection/protection.store';
import { OTA_GUARD } from '../../store/otaGuard.store';
import { toast } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { useOtaBlock } from '../../store/useOtaBlock';
import { confirmAsync } from '../../theme/dialogs/confirmAsync';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { buyTicket, enrol, tournamentRoomParams } from './enrol';
import { readJoinRefusal, type ActiveEnrolment } from './joinRefusal';
import { tournamentOpenIntent } from '../list/accessRules';
import { tournamentRegistrationLockLabel } from '../list/accessTexts';
import { isMonetaryTournament, type TournamentRecord } from '../../store/tournamentRecord';

/** What the player is asked before a tournament, or told instead. */
type EntryQuestion =
  { kind: 'enrolment' | 'ticket'; tournament: TournamentRecord } | ({ kind: 'enrolled' } & ActiveEnrolment);

/** Why a player under protection may not play for this money. */
function protectionBlock(tournament: TournamentRecord): string | null {
  const { protection } = useProtectionStore.getState();
  if (protection?.hidesMoneyPromotions && isMonetaryTournament(tournament))
    return protection.message || 'Torneios com premiação em dinheiro estão indisponíveis durante a proteção.';
  return paidLobbyBlock(protection, tournament.entry_fee);
}

/** From a tournament's card into its waiting room, or to the ticket for one in person. */
export function useTournamentEntry(myActiveReferrals: number) {
  const navigation = useNavigation();
  const [question, setQuestion] = useState<EntryQuestion | null>(null);
  const gates = useSingleRequest();
  const join = useSingleRequest();
  const close = () => setQuestion(null);
  useCloseOnLeave(close);
  const fee = question && 'tournament' in question ? question.tournament.entry_fee : 0;
  useOtaBlock(OTA_GUARD.tournamentMoney, fee > 0 || join.isBusy);

  // The player may have enrolled on another device, or here without hearing of it.
  useEffect(
    () =>
      useTournamentStore.subscribe(({ activeTournament }) =>
        setQuestion((asked) =>
          asked?.kind === 'enrolment' && asked.tournament.id === activeTournament?.tournamentId
            ? null
            : asked,
        ),
      ),
    [],
  );
  // So may a pause have begun, or a limit: the list says so.
  useEffect(
    () =>
      useProtectionStore.subscribe(() =>
        setQuestion((asked) =>
          asked && 'tournament' in asked && protectionBlock(asked.tournament) ? null : asked,
        ),
      ),
    [],
  );

  function goOn(tournament: TournamentRecord): void {
    const lockLabel = tournamentRegistrationLockLabel(tournament);
    if (lockLabel) toast.info(lockLabel);
    else if (tournament.requires_access_code)
      openRoute('TournamentAccessCode', { tournamentId: tournament.id });
    else setQuestion({ kind: 'enrolment', tournament });
  }

  async function passGates(tournament: TournamentRecord): Promise<void> {
    const mayPlay = await checkPlayGates({
      findBlock: () => protectionBlock(tournament),
      requiresPaidKyc: tournament.entry_fee > 0,
      requiresGps: isGpsRequiredForPlay(tournament.mode, tournament.entry_fee),
    });
    if (mayPlay && navigation.isFocused()) goOn(tournament);
  }

  function handleOpenTournament(tournament: TournamentRecord): void {
    const block = protectionBlock(tournament);
    if (block) return toast.error(block);
    const { isVip } = useLoyaltyStore.getState();
    const intent = tournamentOpenIntent(tournament, {
      activeTournamentId: useTournamentStore.getState().activeTournament?.tournamentId ?? null,
      myActiveReferrals,
      membershipVipActive: isVip,
    });
    if (intent === 'waiting') openRoute('TournamentWaiting', tournamentRoomParams(tournament));
    else if (intent === 'vip_locked')
      toast.info(
        tournament.requires_active_vip && !isVip
          ? 'Este torneio é exclusivo para assinantes Pedravox VIP ativos.'
          : 'Convide amigos ativos para desbloquear este torneio.',
      );
    else if (intent === 'join')
      void gates.run(
        () => passGates(tournament),
        () => toast.error('Não foi possível validar sua conta agora. Tente novamente.'),
      );
  }

  function openInPerson(tournament: TournamentRecord): void {
    if (tournament.am_enrolled) openRoute('MyTickets');
    else setQuestion({ kind: 'ticket', tournament });
  }

  async function explain(failure: unknown, tournament: TournamentRecord): Promise<void> {
    const refusal = readJoinRefusal(failure, tournament);
    if (!refusal.staysOpen) close();
    if (refusal.enrolment) setQuestion({ kind: 'enrolled', ...refusal.enrolment });
    if (refusal.notice) toast[refusal.notice.type](refusal.notice.text);
    if (refusal.friendsText && (await confirmAsync('Torneio VIP', refusal.friendsText, 'Indique amigos')))
      openRoute('ReferFriends', { navContext: 'torneio' });
  }

  const handleJoinTournament = (tournament: TournamentRecord) =>
    join.run(
      async () => {
        const room = await enrol(tournament);
        const isStillHere = navigation.isFocused();
        close();
        if (isStillHere) openRoute('TournamentWaiting', room);
      },
      (failure) => explain(failure, tournament),
    );

  const handleJoinInPersonTournament = (
    tournament: TournamentRecord,
    participantName: string,
    participantCpf: string,
  ) =>
    join.run(
      async () => {
        const news = await buyTicket(tournament.id, { participantName, participantCpf });
        close();
        toast.success(news);
        openRoute('MyTickets');
      },
      (failure) => explain(failure, tournament),
    );

  // Long lists keep the callbacks that their rows were drawn with.
  const latest = useRef({ handleOpenTournament, openInPerson });
  useEffect(() => {
    latest.current = { handleOpenTournament, openInPerson };
  });
  return {
    handleOpenTournament: useCallback(
      (tournament: TournamentRecord) => latest.current.handleOpenTournament(tournament),
      [],
    ),
    openInPerson: useCallback((tournament: TournamentRecord) => latest.current.openInPerson(tournament), []),
    /** Between the press on a card and the first question. */
    isOpening: gates.isBusy,
    question,
    isJoining: join.isBusy,
    close,
    handleJoinTournament,
    handleJoinInPersonTournament,
  };
}

export type TournamentEntry = ReturnType<typeof useTournamentEntry>;
