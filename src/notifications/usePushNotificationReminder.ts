import { useEffect, useState } from 'react';
import { useSingleRequest } from '../forms/useSingleRequest';
import { useAuthStore } from '../store/auth.store';
import { isPushActivationTechnicalFailure, userMessageForActivationOutcome } from './activationOutcome';
import { areAppNotificationsActive, requestAppNotificationActivation } from './appNotifications';
import { canOfferPush } from './devicePush';
import { shouldOfferPushReminder, markPushReminderShown } from './model/reminderPause';

/** Whoever signs in next on this device has seen it as well. */
let hasBeenShown = false;

const isWorthAsking = async () =>
  canOfferPush() && !(await areAppNotificationsActive()) && (await shouldOfferPushReminder());

/** Reminds a player who cannot be called, once while the app runs. `isTime` while it would be in nobody's way. */
export function usePushNotificationReminder(isTime: boolean) {
  const userId = useAuthStore(({ user }) => user?.id);
  const [isOpen, setIsOpen] = useState(false);
  const [showsInstall, setShowsInstall] = useState(false);
  const [feedback, setFeedback] = useState<string | null>(null);
  const { isBusy, run } = useSingleRequest();

  useEffect(() => {
    if (!isTime || !userId || hasBeenShown) return undefined;
    let isStillTime = true;
    const offer = (isAsked: boolean) => {
      if (!isAsked || !isStillTime || hasBeenShown) return;
      hasBeenShown = true;
      setIsOpen(true);
    };
    isWorthAsking().then(offer, () => undefined);
    return () => {
      isStillTime = false;
    };
  }, [isTime, userId]);

  const dismiss = () => {
    setIsOpen(false);
    setFeedback(null);
    markPushReminderShown().catch(() => undefined);
  };

  const activate = () =>
    run(async () => {
      setFeedback(null);
      const outcome = await requestAppNotificationActivation();
      const { kind } = outcome;
      if (kind === 'activated' || kind === 'already_active') return dismiss();
      if (kind === 'ios_install_required') {
        dismiss();
        return setShowsInstall(true);
      }
      setFeedback(userMessageForActivationOutcome(outcome));
      if (isPushActivationTechnicalFailure(outcome)) await markPushReminderShown();
    });

  return {
    isOpen: isOpen && userId !== undefined,
    showsInstall: showsInstall && userId !== undefined,
    closeInstall: () => setShowsInstall(false),
    card: { isBusy, feedback, onActivate: () => void activate(), onDismiss: dismiss },
  };
}
