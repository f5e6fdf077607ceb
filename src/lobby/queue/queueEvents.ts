import { useBottomNavStore } from '../../frame/bottomNav.store';
import { currentRouteName, openRoute } from '../../navigation/navigationRef';
import { openNicknameChangeScreen } from '../../navigation/openNicknameChangeScreen';
import { routesWith } from '../../navigation/routeFacts';
import { applyActiveGameRecovery } from '../../services/activeGameNavigation';
import { fetchActiveGame } from '../../services/activeGamePoll';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { requestProfileIncompletePrompt } from '../../services/profilePrompt';
import { toast } from '../../store/toast.store';
import { asText, type asRecord } from '../../utils/readFields';
import { askEmailConfirmation } from '../play/emailConfirmation';
import { resumeAfterEmailConfirm } from '../play/handleSelectRoom';
import { ROOMS_LOCKED_CODE, useRoomsLockStore } from '../roomsLock.store';
import { changeSearch, currentSearch, endSearch, followSearch } from '../searchControl';
import { followBotFill } from './botFill';
import { JOIN_FAILED_MESSAGE } from './joinQueue';
import { readJoinedAt, readOpenTable } from './serverQueue';
import { syncSearch } from './syncSearch';

type Payload = ReturnType<typeof asRecord>;

/** What a refusal leads to, when it is not only told. */
const LEADS_TO: Partial<Record<string, (message: string) => void>> = {
  [ROOMS_LOCKED_CODE]: () => useRoomsLockStore.getState().markRoomsLocked(),
  NICKNAME_CHANGE_REQUIRED: () => openNicknameChangeScreen(),
  EMAIL_VERIFICATION_REQUIRED: () => askEmailConfirmation(resumeAfterEmailConfirm),
  PROFILE_INCOMPLETE: requestProfileIncompletePrompt,
  KYC_REQUIRED: openIdentityCheck,
  CPF_REQUIRED: openIdentityCheck,
};

function openIdentityCheck(message: string): void {
  toast.error(message);
  openRoute('KYC', { reason: 'play' });
}

function onJoined({ restored, joinedAt, openTable }: Payload): void {
  const search = currentSearch();
  if (!search) return;
  changeSearch({
    isAdmitted: true,
    error: null,
    openTable: readOpenTable(openTable, search.params.betAmount),
    startedAt: (restored === true && readJoinedAt(joinedAt)) || search.startedAt,
  });
}

/** The player may be expected at a table, and not know. */
async function lookForGame(): Promise<void> {
  const goesOn = followSearch();
  const answer = await fetchActiveGame().catch(() => null);
  if (!answer?.game || !goesOn()) return;
  endSearch();
  applyActiveGameRecovery(answer.game);
}

function onRefused({ message, code }: Payload): void {
  const search = currentSearch();
  if (!search) return;
  const text = asText(message) || JOIN_FAILED_MESSAGE;
  const lead = LEADS_TO[asText(code) ?? ''];
  if (lead || search.params.betAmount > 0) endSearch();
  else changeSearch({ isAdmitted: false, error: text });
  if (lead) return lead(text);
  if (search.params.betAmount > 0) toast.error(text);
  void lookForGame();
}

function onExpired({ message }: Payload): void {
  if (!currentSearch()) return;
  endSearch();
  toast.warning(asText(message) || JOIN_FAILED_MESSAGE);
}

/** Elsewhere nobody waits for a search; the lobby's home looks by itself when the player comes back to it. */
function onQueueChanged(): void {
  const isAtHome =
    routesWith('lobby').includes(currentRouteName()) && useBottomNavStore.getState().lobbyTab === 'inicio';
  if (currentSearch() || isAtHome) void syncSearch();
}

const HANDLERS: Record<string, (payload: Payload) => void> = {
  'queue:joined': onJoined,
  'queue:error': onRefused,
  'queue:expired': onExpired,
  'queue:bot-fill': followBotFill,
  'queue:sync': onQueueChanged,
  connect: onQueueChanged,
  'match:proposed': endSearch,
  'game:found': endSearch,
};

/** Hears what becomes of the player's search, on whatever screen and connection. */
export const followQueue = (): (() => void) => observeSocketEvents(HANDLERS);
