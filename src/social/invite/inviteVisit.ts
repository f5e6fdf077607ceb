import type { NavigationProp } from '@react-navigation/native';
import { createStore } from 'zustand';
import { blocksFreeQueueForEmail, refreshFreePlayConfirmation } from '../../accounts/freePlayConfirmation';
import { acceptChallengeRequest, fetchChallenge, type FriendChallenge } from '../../lobby/friendChallenge';
import { isFree1v1TableOpen, readServerRooms } from '../../lobby/lobbyRooms';
import { REFUSED_ELSEWHERE_TEXT } from '../../lobby/matchConfirmation';
import { ROOMS_LOCKED_CODE, useRoomsLockStore } from '../../lobby/roomsLock.store';
import { replaceByRoute, resetToTable } from '../../navigation/navigationRef';
import type { RouteParams } from '../../navigation/routes';
import { isIncompleteProfileInviteError, isResolvedInviteError } from '../../referral/inviteRules';
import {
  capturePendingInviteFromHref,
  clearPendingInviteToken,
  peekPendingInviteToken,
} from '../../referral/pendingInvite';
import { api } from '../../services/api';
import { getApiErrorCode } from '../../services/apiErrors';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { useAuthStore } from '../../store/auth.store';
import { asRecord } from '../../utils/readFields';
import { EXPIRED_TEXT, inviteCancelText, inviteErrorOf, type InviteError } from './challengeInvite';
import { takeBackAcceptance } from './takeBackAcceptance';

interface VisitState {
  /** As the server last told of it. */
  challenge: FriendChallenge | null;
  /** Why there is none to answer. Without either, the invite is on its way. */
  error: InviteError | null;
  /** An answer of the player is on its way. */
  isBusy: boolean;
  asksForEmail: boolean;
  /** The service holds no free table for two now. */
  isUnavailable: boolean;
}

type News = ReturnType<typeof asRecord>;
type Navigation = Pick<NavigationProp<RouteParams>, 'dispatch' | 'isFocused'>;

/** What a friend does with the link of an invite, until the table or the way home. */
export function openInviteVisit(givenToken: string | undefined, navigation: Navigation) {
  const store = createStore<VisitState>(() => ({
    challenge: null,
    error: null,
    isBusy: false,
    asksForEmail: false,
    isUnavailable: false,
  }));
  const { getState, setState } = store;
  let token = givenToken ?? '';
  let isWithdrawing = false;
  /** Rises with every question and every ending, so that an answer counts only while nothing newer is known. */
  let epoch = 0;

  const goTo = (...route: Parameters<typeof replaceByRoute>) => {
    if (navigation.isFocused()) navigation.dispatch(replaceByRoute(...route));
  };
  const goHome = () => goTo('Main');

  function dismiss(): void {
    void clearPendingInviteToken();
    goHome();
  }

  function enterTable(gameId: unknown): void {
    void clearPendingInviteToken();
    if (navigation.isFocused()) navigation.dispatch(resetToTable({ gameId }));
  }

  function hold(challenge: FriendChallenge): void {
    if (challenge.status === 'MATCHED' && challenge.gameId) enterTable(challenge.gameId);
    else setState({ challenge, error: null });
  }

  function fail(failure: unknown, fallback: string): void {
    const code = getApiErrorCode(failure);
    // Of an invite that somebody else has accepted nothing more can come either.
    if (isResolvedInviteError(code) || code === 'OCCUPIED') void clearPendingInviteToken();
    setState({ challenge: null, error: inviteErrorOf(failure, fallback) });
  }

  async function load(): Promise<void> {
    const question = (epoch += 1);
    try {
      token ||= (await peekPendingInviteToken()) ?? '';
      const challenge = await fetchChallenge(token);
      if (epoch === question) hold(challenge);
    } catch (failure) {
      if (epoch === question) fail(failure, 'Não foi possível abrir o convite.');
    }
  }

  async function checkTables(): Promise<void> {
    const reply = await api.get('/game/rooms?include=closed').catch(() => null);
    if (reply) setState({ isUnavailable: !isFree1v1TableOpen(readServerRooms(asRecord(reply.data).rooms)) });
  }

  function explainRefusal(failure: unknown): void {
    const code = getApiErrorCode(failure);
    // The API client opens the screen for it.
    if (code === 'NICKNAME_CHANGE_REQUIRED') return;
    if (code === 'EMAIL_VERIFICATION_REQUIRED') return setState({ asksForEmail: true });
    if (isIncompleteProfileInviteError(code)) return goTo('Register', { completeProfile: true });
    if (code === ROOMS_LOCKED_CODE) useRoomsLockStore.getState().markRoomsLocked();
    fail(failure, 'Não foi possível aceitar o desafio.');
  }

  async function accept(): Promise<void> {
    if (getState().isBusy) return;
    if (blocksFreeQueueForEmail(useAuthStore.getState().user)) return setState({ asksForEmail: true });
    setState({ isBusy: true });
    const question = (epoch += 1);
    try {
      const challenge = await acceptChallengeRequest(token);
      void clearPendingInviteToken();
      if (epoch === question) hold(challenge);
      else await load();
    } catch (failure) {
      explainRefusal(failure);
    }
    setState({ isBusy: false });
  }

  /** False while the e-mail is still to be confirmed. */
  async function acceptWithEmail(): Promise<boolean> {
    if (!(await refreshFreePlayConfirmation())) return false;
    setState({ asksForEmail: false });
    void accept();
    return true;
  }

  async function withdraw(): Promise<void> {
    if (getState().isBusy) return;
    const gameId = getState().challenge?.gameId;
    isWithdrawing = true;
    setState({ isBusy: true });
    const isOut = !gameId || (await takeBackAcceptance(gameId, navigation.isFocused));
    isWithdrawing = false;
    setState({ isBusy: false });
    if (isOut) dismiss();
  }

  const isOver = () => getState().error?.canRetry === false;

  /** The first word on it counts. */
  function end(text: string): void {
    if (isOver()) return;
    epoch += 1;
    void clearPendingInviteToken();
    setState({ challenge: null, error: { text, canRetry: false } });
  }

  /** News names the invite or its match. */
  const ifMeant = (react: (news: News) => void) => (news: News) => {
    const gameId = getState().challenge?.gameId;
    if (news.token === token || (gameId && news.gameId === gameId)) react(news);
  };
  const onCancelled = ifMeant(({ reason }) => end(inviteCancelText(reason, isWithdrawing)));

  const handlers: Record<string, (news: News) => void> = {
    'challenge:cancelled': onCancelled,
    'match:cancelled': onCancelled,
    // A withdrawal leads home by itself.
    'match:declined': ifMeant(() => {
      if (!isWithdrawing) end(REFUSED_ELSEWHERE_TEXT);
    }),
    'challenge:expired': ifMeant(() => end(EXPIRED_TEXT)),
    'challenge:matched': ifMeant(() => void load()),
    'game:found': ifMeant(({ gameId }) => enterTable(gameId)),
    connect: () => {
      if (!isOver()) void load();
    },
  };

  return {
    store,
    /** For as long as the player is signed in. */
    follow: () => {
      void load();
      void checkTables();
      return observeSocketEvents(handlers);
    },
    /** The sign-in leads back to the invite. */
    signInFirst: async () => {
      if (token)
        await capturePendingInviteFromHref(`/convite/${encodeURIComponent(token)}`).catch(() => undefined);
      goTo('Login');
    },
    retry: () => {
      setState({ error: null });
      void load();
    },
    closeEmail: () => setState({ asksForEmail: false }),
    accept,
    acceptWithEmail,
    withdraw,
    dismiss,
    goHome,
  };
}
