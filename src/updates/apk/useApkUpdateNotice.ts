import { useEffect, useState } from 'react';
import { useFocusedRoute } from '../../frame/useFocusedRoute';
import { appBuildNumber } from '../../platform/appInfo';
import { subscribeAppState } from '../../platform/appState';
import { getItem, setItem } from '../../platform/storage';
import { api } from '../../services/api';
import {
  resolveApkUpdatePresentation,
  normalizeApkUpdateServerConfig,
  parseNativeBuildVersion,
  type ApkUpdateServerConfig,
} from './apkUpdateNotice';
import { useIsOtaApplyBlocked } from '../ota/useIsOtaApplyBlocked';

const REQUEST_LIMIT_MS = 12_000;

/** What the service said the last time that the player came to the app; nothing once it could not be asked. */
function useLatestNotice(): ApkUpdateServerConfig | null {
  const [notice, setNotice] = useState<ApkUpdateServerConfig | null>(null);
  useEffect(() => {
    let latest = 0;
    const ask = () => {
      const own = ++latest;
      const hold = (reply?: { data: unknown }) => {
        if (own === latest) setNotice(normalizeApkUpdateServerConfig(reply?.data));
      };
      api.get('/app/android-apk-update-notice', { timeout: REQUEST_LIMIT_MS }).then(hold, () => hold());
    };
    ask();
    const stop = subscribeAppState((state) => {
      if (state === 'active') ask();
    });
    return () => {
      latest = Infinity;
      stop();
    };
  }, []);
  return notice;
}

/** An ISO time: until then the player wants to hear nothing of an optional update. */
const APK_GUIDE_DISMISS_KEY = '@pedravox/apk-update-guide-dismiss-until';
const APK_GUIDE_DISMISS_MS = 24 * 60 * 60 * 1000;

function usePuttingOff() {
  const [until, setUntil] = useState<string | null>();
  useEffect(() => {
    const hold = (stored: string | null) => setUntil((held) => (held === undefined ? stored : held));
    getItem(APK_GUIDE_DISMISS_KEY).then(hold, () => hold(null));
  }, []);
  return {
    isPutOff: until === undefined || Date.now() < Date.parse(until ?? ''),
    putOff: () => {
      const next = new Date(Date.now() + APK_GUIDE_DISMISS_MS).toISOString();
      setUntil(next);
      setItem(APK_GUIDE_DISMISS_KEY, next).catch(() => undefined);
    },
  };
}

/** The notice of a newer package, and how the player is to see it now. */
export function useApkUpdateNotice() {
  const notice = useLatestNotice();
  const { isPutOff, putOff } = usePuttingOff();
  const installedVersionCode = parseNativeBuildVersion(appBuildNumber());
  const shown = resolveApkUpdatePresentation({
    notice,
    installedVersionCode,
    isBlocked: useIsOtaApplyBlocked(),
    isInLobby: useFocusedRoute()?.name === 'Main',
    isPutOff,
  });
  return { notice, installedVersionCode, shown, putOff };
}
