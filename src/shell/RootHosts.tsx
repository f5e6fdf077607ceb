import { lazy, Suspense, useEffect } from 'react';
import { Platform } from 'react-native';
import { AmbientMusicHost } from '../frame/AmbientMusicHost';
import { InAppBrowserPopup } from '../frame/InAppBrowserPopup';
import { ProfileIncompleteHost } from '../frame/ProfileIncompleteHost';
import { RetentionPresenceHost } from '../frame/RetentionPresenceHost';
import { subscribeAppState } from '../platform/appState';
import { flushPreviousTableSessions } from '../services/diagnostics/tableTraceUpload';
import { useAuthStore } from '../store/auth.store';
import { AlertHost } from '../theme/dialogs/AlertHost';
import { TapShield } from '../theme/dialogs/TapShield';
import { sfx } from '../theme/sound/sfx';
import { ToastContainer } from '../theme/toasts/ToastContainer';
import { loadOnce } from '../utils/loadOnce';

/** Only players need them, and they have all the time in which the lobby comes. */
const LobbyBridge = lazy(
  loadOnce(async () => ({ default: (await import('../lobby/LobbyBridge')).LobbyBridge })),
);
const SocialChallengeHost = lazy(
  loadOnce(async () => ({ default: (await import('../social/SocialChallengeHost')).SocialChallengeHost })),
);

function useTraceUpload(): void {
  useEffect(() => {
    void flushPreviousTableSessions();
    return subscribeAppState((state) => {
      if (state === 'active') void flushPreviousTableSessions();
    });
  }, []);
}

function useSoundEffects(): void {
  useEffect(() => {
    const release = sfx.acquire();
    void sfx.warmup();
    return release;
  }, []);
}

/** A day after the player has left them, or when another one comes, photos of documents leave the phone. */
function useOldDocuments(playerId: string | undefined): void {
  useEffect(() => {
    // In a browser they have left with the page.
    if (!playerId || Platform.OS === 'web') return;
    void import('../identity/kycDraft').then(({ loadKycDraft }) => loadKycDraft());
  }, [playerId]);
}

/** What stands above the navigator for the whole life of the app. */
export function RootHosts() {
  const playerId = useAuthStore(({ user }) => user?.id);
  useTraceUpload();
  useSoundEffects();
  useOldDocuments(playerId);
  return (
    <>
      <InAppBrowserPopup />
      <RetentionPresenceHost />
      <AmbientMusicHost />
      <TapShield />
      <ToastContainer />
      <AlertHost />
      <ProfileIncompleteHost />
      {playerId && (
        <>
          <Suspense fallback={null}>
            <SocialChallengeHost key={playerId} />
          </Suspense>
          <Suspense fallback={null}>
            <LobbyBridge key={playerId} />
          </Suspense>
        </>
      )}
    </>
  );
}
