import { lazy, Suspense } from 'react';

const MomentCaptureFeedback = lazy(async () => ({
  default: (await import('../../../social/MomentCaptureFeedback')).MomentCaptureFeedback,
}));

/** Only for builds that take pictures. */
export const CaptureFeedback = () => (
  <Suspense fallback={null}>
    <MomentCaptureFeedback />
  </Suspense>
);
