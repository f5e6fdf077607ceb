import { useEffect } from 'react';
import { AmbientMusicHost } from '../frame/AmbientMusicHost';
import { InAppBrowserPopup } from '../frame/InAppBrowserPopup';
import { ProfileIncompleteHost } from '../frame/ProfileIncompleteHost';
import { RetentionPresenceHost } from '../frame/RetentionPresenceHost';
import { ToastContainer } from '../frame/ToastContainer';
import { subscribeAppState } from '../platform/appState';
import { flushPreviousTableSessions } from '../services/diagnostics/tableTraceUpload';
import { sfx } from '../theme/sound/sfx';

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

/** What stands above the navigator for the whole life of the app. */
export function RootHosts() {
  useTraceUpload();
  useSoundEffects();
  return (
    <>
      <InAppBrowserPopup />
      <RetentionPresenceHost />
      <AmbientMusicHost />
      <ToastContainer />
      <ProfileIncompleteHost />
    </>
  );
}
