import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { routeShowsPersistentBottomNav } from '../../frame/bottomNavRoutes';
import { useFocusedRoute } from '../../frame/useFocusedRoute';
import { subscribeAppState } from '../../platform/appState';
import { loadApkInstallerNative } from '../../platform/apkInstaller';
import { useOwnTurn } from '../../theme/dialogs/useOwnTurn';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { LAYERS } from '../../theme/layers';
import { FadeIn } from '../../theme/motion/FadeIn';
import { SYSTEM_INSETS } from '../../theme/systemInsets';
import { APK_NOTICE_BOTTOM } from '../model/noticePlacement';
import type { ApkUpdateServerConfig } from './apkUpdateNotice';
import { openApkDownload, openAndroidDownloads } from './openApkDownload';
import { createApkDirectInstall } from './apkDirectInstall';
import { FloatingNotice } from '../parts/FloatingNotice';
import { ApkUpdateReopenCard, ApkUpdateNoticeCard } from './ApkUpdateNoticeCard';
import { ApkUpdateMandatoryGate } from './ApkUpdateMandatoryGate';
import { ApkUpdateGuideScreen } from './ApkUpdateGuideScreen';
import { useApkUpdateNotice } from './useApkUpdateNotice';

/** It runs only while the notice is shown. */
function useApkDirectInstall(isShown: boolean) {
  const [install] = useState(() => createApkDirectInstall(loadApkInstallerNative()));
  useEffect(() => install.follow(), [install]);
  useEffect(
    () =>
      subscribeAppState((state) => {
        if (state === 'active') install.resume();
      }),
    [install],
  );
  useEffect(() => (isShown ? install.cancel : undefined), [install, isShown]);
  return install;
}

/** The way to a package in a browser, and whether the player has come back from it. */
function useDownloadByHand() {
  const isAway = useRef(false);
  const [hasDownloaded, setHasDownloaded] = useState(false);
  const [isListMissing, setIsListMissing] = useState(false);
  useEffect(
    () =>
      subscribeAppState((state) => {
        if (state !== 'active' || !isAway.current) return;
        isAway.current = false;
        setHasDownloaded(true);
      }),
    [],
  );
  return {
    hasDownloaded,
    isListMissing,
    openPage: async ({ downloadPage }: ApkUpdateServerConfig) => {
      if (await openApkDownload(downloadPage)) isAway.current = true;
    },
    openList: async () => setIsListMissing(!(await openAndroidDownloads())),
    forget: () => {
      isAway.current = false;
      setHasDownloaded(false);
    },
  };
}

/** What the player has put aside. It covers nothing of a screen that ends with the window, which gets shorter instead. */
function UpdateAside({ onPress }: { onPress: () => void }) {
  const hasTabs = routeShowsPersistentBottomNav(useFocusedRoute()?.name);
  const guard = useTapGuard();
  const card = <ApkUpdateReopenCard onPress={onPress} />;
  return hasTabs ? (
    <FloatingNotice layer="apkUpdate" bottom={APK_NOTICE_BOTTOM}>
      {card}
    </FloatingNotice>
  ) : (
    <FadeIn rises style={[styles.below, guard]}>
      {card}
    </FadeIn>
  );
}

/** Brings players to a newer package: by a guide in the lobby, or by a gate that covers the app. */
export function ApkUpdateNoticeHost() {
  const { notice, installedVersionCode, shown, putOff } = useApkUpdateNotice();
  const install = useApkDirectInstall(shown !== 'none');
  const phase = install.usePhase();
  const byHand = useDownloadByHand();
  // While the system has the package, the player may go on.
  const mayGoOn = phase.kind === 'awaiting-user' || phase.kind === 'done';
  const [isAside, setIsAside] = useState(false);
  if (isAside && !mayGoOn) setIsAside(false);
  const isGuideShown = useOwnTurn(shown === 'optional' && phase.kind === 'idle');
  if (!notice || shown === 'none') return null;

  const openPage = () => void byHand.openPage(notice);
  const update = () => {
    if (!install.start(notice.file, installedVersionCode)) openPage();
  };
  const later = () => {
    byHand.forget();
    putOff();
  };
  const close = () => {
    if (mayGoOn) return setIsAside(true);
    install.cancel();
    later();
  };
  const actions = { phase, onUpdate: update, onCancel: install.cancel, onBrowser: openPage };

  if (shown === 'mandatory' && !isAside)
    return <ApkUpdateMandatoryGate {...actions} onClose={mayGoOn ? close : undefined} />;
  if (isAside) return <UpdateAside onPress={() => setIsAside(false)} />;
  if (phase.kind !== 'idle')
    return (
      <FloatingNotice layer="apkUpdate" bottom={APK_NOTICE_BOTTOM}>
        <ApkUpdateNoticeCard {...actions} onClose={close} />
      </FloatingNotice>
    );
  return (
    isGuideShown && (
      <ApkUpdateGuideScreen
        hasDownloaded={byHand.hasDownloaded}
        isListMissing={byHand.isListMissing}
        onUpdate={update}
        onOpenDownloads={() => void byHand.openList()}
        onLater={later}
      />
    )
  );
}

const styles = StyleSheet.create({
  below: {
    width: '100%',
    maxWidth: 544,
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingTop: 8,
    paddingBottom: Math.max(SYSTEM_INSETS.bottom, 8),
    zIndex: LAYERS.apkGuide,
  },
});
