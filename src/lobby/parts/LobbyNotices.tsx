import { useState } from 'react';
import { IosPushInstallModal } from '../../notifications/IosPushInstallModal';
import { PushNotificationReminderModal } from '../../notifications/PushNotificationReminderModal';
import { usePushNotificationReminder } from '../../notifications/usePushNotificationReminder';
import { MonthlyLossBudgetIntroModal } from '../../protection/MonthlyLossBudgetIntroModal';
import { PauseSuggestionModal } from '../../protection/PauseSuggestionModal';
import { useResponsiblePlayStatus } from '../../protection/useResponsiblePlayStatus';
import { useChallengesStore } from '../../social/challenges.store';
import { useGameStore } from '../../store/game.store';
import { useOverlaysAllowed } from '../../store/useOverlaysAllowed';
import { useOwnTurn } from '../../theme/dialogs/useOwnTurn';
import { AnnouncementModal } from '../announcements/AnnouncementModal';
import { ConsentModal } from '../consent/ConsentModal';
import { useLobbyStore } from '../lobby.store';
import { OpenTableIntentHost } from '../openTables/OpenTableIntentHost';

/** What the service has to say to the player, one thing at a time and the consent before all. */
export function LobbyNotices({ isFocused }: { isFocused: boolean }) {
  const consentRequests = useLobbyStore((state) => state.consentRequests);
  const [hasConsent, setHasConsent] = useState(false);
  const { pauseSuggestion, asksForBudget, closePauseSuggestion, closeBudget } =
    useResponsiblePlayStatus(isFocused);
  const isAllowed = useOverlaysAllowed();
  const isOpen = isFocused && hasConsent && isAllowed;
  const showsBudget = useOwnTurn(isOpen && asksForBudget);
  const showsPause = useOwnTurn(isOpen && !asksForBudget && pauseSuggestion !== null);
  const hasMatchAhead = useGameStore(({ queueStatus }) => queueStatus !== 'idle');
  const isChallenged = useChallengesStore(({ incoming }) => incoming.length > 0);
  const isFree = isOpen && !asksForBudget && pauseSuggestion === null && !hasMatchAhead && !isChallenged;
  const reminder = usePushNotificationReminder(isFree);
  const showsReminder = useOwnTurn(isFree && reminder.isOpen);
  const showsInstall = isFree && reminder.showsInstall;
  return (
    <>
      <ConsentModal key={consentRequests} isFocused={isFocused} onAccepted={() => setHasConsent(true)} />
      <MonthlyLossBudgetIntroModal visible={showsBudget} onClose={closeBudget} />
      <PauseSuggestionModal message={showsPause ? pauseSuggestion : null} onClose={closePauseSuggestion} />
      {hasConsent && (
        <AnnouncementModal
          isHeld={!isAllowed || asksForBudget || pauseSuggestion !== null || showsReminder || showsInstall}
        />
      )}
      <PushNotificationReminderModal visible={showsReminder} {...reminder.card} />
      <IosPushInstallModal visible={showsInstall} onClose={reminder.closeInstall} />
      <OpenTableIntentHost isFocused={isFocused} />
    </>
  );
}
