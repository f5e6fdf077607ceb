import { useEffect, useRef, useState } from 'react';
import { subscribeAppState } from '../platform/appState';
import { findPackageInstaller } from '../platform/packageInstaller';
import { PACKAGE_NOTICE_BOTTOM } from './model/noticePlacement';
import type { PackageNotice } from './model/packageNotice';
import { openDownloadPage, openDownloadsList } from './openDownload';
import { createPackageInstall } from './packageInstall';
import { FloatingNotice } from './parts/FloatingNotice';
import { PackageReopenCard, PackageUpdateCard } from './parts/PackageUpdateCard';
import { PackageUpdateGate } from './parts/PackageUpdateGate';
import { PackageUpdateGuide } from './parts/PackageUpdateGuide';
import { usePackageNotice } from './usePackageNotice';

/** It runs only while the notice is shown. */
function usePackageInstall(isShown: boolean) {
  const [install] = useState(() => createPackageInstall(findPackageInstaller()));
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
    openPage: async ({ downloadPage }: PackageNotice) => {
      if (await openDownloadPage(downloadPage)) isAway.current = true;
    },
    openList: async () => setIsListMissing(!(await openDownloadsList())),
    forget: () => {
      isAway.current = false;
      setHasDownloaded(false);
    },
  };
}

/** Brings players to a newer package: by a guide in the lobby, or by a gate that covers the app. */
export function PackageNoticeHost() {
  const { notice, installedVersionCode, shown, putOff } = usePackageNotice();
  const install = usePackageInstall(shown !== 'none');
  const phase = install.usePhase();
  const byHand = useDownloadByHand();
  // While the system has the package, the player may go on.
  const mayGoOn = phase.kind === 'awaiting-user' || phase.kind === 'done';
  const [isAside, setIsAside] = useState(false);
  if (isAside && !mayGoOn) setIsAside(false);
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
    return <PackageUpdateGate {...actions} onClose={mayGoOn ? close : undefined} />;
  if (phase.kind !== 'idle')
    return (
      <FloatingNotice layer="packageUpdate" bottom={PACKAGE_NOTICE_BOTTOM}>
        {isAside ? (
          <PackageReopenCard onPress={() => setIsAside(false)} />
        ) : (
          <PackageUpdateCard {...actions} onClose={close} />
        )}
      </FloatingNotice>
    );
  return (
    <PackageUpdateGuide
      hasDownloaded={byHand.hasDownloaded}
      isListMissing={byHand.isListMissing}
      onUpdate={update}
      onOpenDownloads={() => void byHand.openList()}
      onLater={later}
    />
  );
}
