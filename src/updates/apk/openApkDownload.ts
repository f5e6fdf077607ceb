import { openAndroidScreen } from '../../platform/androidScreen';
import { openUrl } from '../../platform/openUrl';
import { isAllowedApkDownloadUrl } from './ownAddress';

const opened = (opening: Promise<void>) =>
  opening.then(
    () => true,
    () => false,
  );

/** In Chrome, which the guide speaks of, or else in any browser. Never leads to a page of somebody else. */
export async function openApkDownload(address: string): Promise<boolean> {
  if (!isAllowedApkDownloadUrl(address)) return false;
  const inChrome = `googlechrome://navigate?url=${encodeURIComponent(address)}`;
  return (await opened(openUrl(inChrome))) || opened(openUrl(address));
}

/** False where the player has to find the list of downloads. */
export const openAndroidDownloads = (): Promise<boolean> =>
  opened(openAndroidScreen('android.intent.action.VIEW_DOWNLOADS'));
