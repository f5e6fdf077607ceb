import { ActiveGameRecoveryHost } from '../frame/ActiveGameRecoveryHost';
import { PersistentBottomNavHost } from '../frame/PersistentBottomNavHost';
import { CredentialSetupGate } from './gates/CredentialSetupGate';
import { NicknameChangeGate } from './gates/NicknameChangeGate';
import { SelfExclusionGate } from './gates/SelfExclusionGate';
import { SignInGate } from './gates/SignInGate';
import { useConnectionToastLifecycle } from './useConnectionToastLifecycle';
import { useNativeAppLinks } from './useNativeAppLinks';
import { useNextScreens } from './useNextScreens';
import { useNotificationTaps } from './useNotificationTaps';
import { useWebShell } from './web/useWebShell';

/** What follows the route: the gates, and what is drawn over the screens. */
export function FrameHosts() {
  useConnectionToastLifecycle();
  useNativeAppLinks();
  useNotificationTaps();
  useNextScreens();
  useWebShell();
  return (
    <>
      <SignInGate />
      <CredentialSetupGate />
      <NicknameChangeGate />
      <SelfExclusionGate />
      <ActiveGameRecoveryHost />
      <PersistentBottomNavHost />
    </>
  );
}
