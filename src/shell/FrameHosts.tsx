import { lazy, Suspense, useEffect } from 'react';
import { VipMenuGate } from '../club/VipMenuGate';
import { ActiveGameRecoveryHost } from '../frame/ActiveGameRecoveryHost';
import { PersistentBottomNavHost } from '../frame/PersistentBottomNavHost';
import { useAuthStore } from '../store/auth.store';
import { UpdateHosts } from '../updates/UpdateHosts';
import { loadOnce } from '../utils/loadOnce';
import { CredentialSetupGate } from './gates/CredentialSetupGate';
import { NicknameChangeGate } from './gates/NicknameChangeGate';
import { SelfExclusionGate } from './gates/SelfExclusionGate';
import { SignInGate } from './gates/SignInGate';
import { useConnectionToastLifecycle } from './useConnectionToastLifecycle';
import { useKeptDeposit } from './useKeptDeposit';
import { useNativeAppLinks } from './useNativeAppLinks';
import { useNextScreens } from './useNextScreens';
import { useNotificationTaps } from './useNotificationTaps';
import { followWantedScreen } from './wantedScreen';
import { refuseBrowserStep } from './web/refuseBrowserStep';
import { stepGuard } from './web/stepGuard';
import { useWebShell } from './web/useWebShell';

// Only players need these, and none at once.
const AchievementCelebrationHost = lazy(
  loadOnce(async () => ({
    default: (await import('../profile/AchievementCelebrationHost')).AchievementCelebrationHost,
  })),
);

const SocialUnreadBridge = lazy(
  loadOnce(async () => ({ default: (await import('../social/SocialUnreadBridge')).SocialUnreadBridge })),
);
const SocialReplyNoticeHost = lazy(
  loadOnce(async () => ({
    default: (await import('../social/SocialReplyNoticeHost')).SocialReplyNoticeHost,
  })),
);

const ClubChallengeCelebrationHost = lazy(
  loadOnce(async () => ({
    default: (await import('../club/ClubChallengeCelebrationHost')).ClubChallengeCelebrationHost,
  })),
);
const GlobalWebNotifications = lazy(
  loadOnce(async () => ({
    default: (await import('../lobby/GlobalWebNotifications')).GlobalWebNotifications,
  })),
);
const TournamentHosts = lazy(
  loadOnce(async () => ({ default: (await import('../tournaments/TournamentHosts')).TournamentHosts })),
);

/** What follows the route: the gates, and what is drawn over the screens. */
export function FrameHosts() {
  const isSignedIn = useAuthStore(({ accessToken }) => accessToken !== null);
  const playerId = useAuthStore(({ user }) => user?.id);
  useConnectionToastLifecycle();
  useNativeAppLinks();
  useNotificationTaps();
  useNextScreens();
  useKeptDeposit();
  useWebShell();
  useEffect(followWantedScreen, []);
  useEffect(() => {
    stepGuard.refuse = refuseBrowserStep;
  }, []);
  return (
    <>
      <SignInGate />
      <CredentialSetupGate />
      <NicknameChangeGate />
      <SelfExclusionGate />
      <VipMenuGate />
      <ActiveGameRecoveryHost />
      <PersistentBottomNavHost />
      <UpdateHosts />
      {isSignedIn && (
        <Suspense fallback={null}>
          <AchievementCelebrationHost />
        </Suspense>
      )}
      {playerId && (
        <Suspense key={playerId} fallback={null}>
          <SocialUnreadBridge playerId={playerId} />
          <SocialReplyNoticeHost />
          <TournamentHosts playerId={playerId} />
          <ClubChallengeCelebrationHost />
          <GlobalWebNotifications playerId={playerId} />
        </Suspense>
      )}
    </>
  );
}
