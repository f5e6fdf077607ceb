import { lazy, Suspense } from 'react';
import { loadOnce } from '../utils/loadOnce';

const ScriptUpdateHost = lazy(
  loadOnce(async () => ({ default: (await import('./ScriptUpdateHost')).ScriptUpdateHost })),
);
const PackageNoticeHost = lazy(
  loadOnce(async () => ({ default: (await import('./PackageNoticeHost')).PackageNoticeHost })),
);

/** Brings newer scripts and packages to phones. A developer's build has its own ways. */
export const UpdateHosts = () =>
  __DEV__ ? null : (
    <Suspense fallback={null}>
      <ScriptUpdateHost />
      <PackageNoticeHost />
    </Suspense>
  );
