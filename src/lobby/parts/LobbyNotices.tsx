import { useState } from 'react';
import { MonthlyLossBudgetIntroModal } from '../../protection/MonthlyLossBudgetIntroModal';
import { PauseSuggestionModal } from '../../protection/PauseSuggestionModal';
import { useResponsiblePlayStatus } from '../../protection/useResponsiblePlayStatus';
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
  const isOpen = isFocused && hasConsent;
  return (
    <>
      <ConsentModal key={consentRequests} isFocused={isFocused} onAccepted={() => setHasConsent(true)} />
      <MonthlyLossBudgetIntroModal visible={isOpen && asksForBudget} onClose={closeBudget} />
      <PauseSuggestionModal
        message={isOpen && !asksForBudget ? pauseSuggestion : null}
        onClose={closePauseSuggestion}
      />
      {hasConsent && <AnnouncementModal isHeld={asksForBudget || pauseSuggestion !== null} />}
      <OpenTableIntentHost isFocused={isFocused} />
    </>
  );
}
