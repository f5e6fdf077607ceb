import { useState } from 'react';
import { useTurnToSpeak } from '../../frame/useTurnToSpeak';
import { IosPushInstallModal } from '../../notifications/IosPushInstallModal';
import { PushNotificationReminderModal } from '../../notifications/PushNotificationReminderModal';
import { usePushNotificationReminder } from '../../notifications/usePushNotificationReminder';
import { MonthlyLossBudgetIntroModal } from '../../protection/MonthlyLossBudgetIntroModal';
import { PauseSuggestionModal } from '../../protection/PauseSuggestionModal';
import { useProtectionPrompts } from '../../protection/useProtectionPrompts';
import { useFirstInLineStore } from '../../store/firstInLine.store';
import { useGameStore } from '../../store/game.store';
import { useOverlaysAllowed } from '../../store/useOverlaysAllowed';
import { AnnouncementModal } from '../announcements/AnnouncementModal';
import { ConsentModal } from '../consent/ConsentModal';
import { useLobbyStore } from '../lobby.store';
import { OpenTableIntentHost } from '../openTables/OpenTableIntentHost';

/** What the service has to say to the player, one thing at a time and the consent before all. */
export function LobbyNotices({ isFocused }: { isFocused: boolean }) {
  const consentRequests = useLobbyStore((state) => state.consentRequests);
  const [hasConsent, setHasConsent] = useState(false);
  const { pauseSuggestion, asksForBudget, closePauseSuggestion, closeBudget } =
    useProtectionPrompts(isFocused);
  const isAllowed = useOverlaysAllowed();
  const isOpen = isFocused && hasConsent;
  const showsPause = useTurnToSpeak(isOpen && pauseSuggestion !== null);
  const showsBudget = useTurnToSpeak(isOpen && pauseSuggestion === null && asksForBudget);
  const hasMatchAhead = useGameStore(({ queueStatus }) => queueStatus !== 'idle');
  const isChallenged = useFirstInLineStore(({ challenges }) => challenges > 0);
  const isFree =
    isOpen && isAllowed && !asksForBudget && pauseSuggestion === null && !hasMatchAhead && !isChallenged;
  const reminder = usePushNotificationReminder(isFree);
  const showsReminder = useTurnToSpeak(isFree && reminder.isOpen);
  const showsInstall = isFree && reminder.showsInstall;
  return (
    <>
      <ConsentModal key={consentRequests} isFocused={isFocused} onAccepted={() => setHasConsent(true)} />
      <PauseSuggestionModal message={showsPause ? pauseSuggestion : null} onClose={closePauseSuggestion} />
      <MonthlyLossBudgetIntroModal visible={showsBudget} onClose={closeBudget} />
      {hasConsent && (
        <AnnouncementModal
          isHeld={asksForBudget || pauseSuggestion !== null || showsReminder || showsInstall}
        />
      )}
      <PushNotificationReminderModal visible={showsReminder} {...reminder.card} />
      <IosPushInstallModal visible={showsInstall} onClose={reminder.closeInstall} />
      <OpenTableIntentHost isFocused={isFocused} />
    </>
  );
}
