import { lazy, Suspense } from 'react';
import { loadOnce } from '../utils/loadOnce';

const OtaUpdateHost = lazy(
  loadOnce(async () => ({ default: (await import('./ota/OtaUpdateHost')).OtaUpdateHost })),
);
const ApkUpdateNoticeHost = lazy(
  loadOnce(async () => ({ default: (await import('./apk/ApkUpdateNoticeHost')).ApkUpdateNoticeHost })),
);

/** Brings newer scripts and packages to phones. A developer's build has its own ways. */
export const UpdateHosts = () =>
  __DEV__ ? null : (
    <Suspense fallback={null}>
      <OtaUpdateHost />
      <ApkUpdateNoticeHost />
    </Suspense>
  );
