import { useEffect } from 'react';
import { subscribeAppState } from '../../platform/appState';
import { startPoll } from '../../services/startPoll';
import { useServerData } from '../../services/useServerData';
import { tryRefreshUser } from '../../store/auth.store';
import { trackKycFunnel } from '../documents/kycFunnel';
import { readKycStatus, type KycStatus } from '../kycStatus';

/** Between two questions whether the documents are decided. */
const REVIEW_POLL_MS = 30_000;

/** How far the player's identity is known, and what is learnt of it on this screen. */
export function useKycStatus() {
  const {
    data: status,
    failure,
    isRefreshing,
    hold,
    refresh,
    reload,
  } = useServerData('/kyc/status', readKycStatus);

  useEffect(() => {
    if (!status) return;
    // Lobby and wallet go by the player's record, which is older.
    void tryRefreshUser();
    if (status.documents !== 'PENDING' && status.documents !== 'APPROVED') void trackKycFunnel('kyc_opened');
  }, [status]);

  const isInReview = status?.documents === 'PENDING';
  useEffect(() => {
    if (!isInReview) return undefined;
    const stops = [
      startPoll(reload, { everyMs: REVIEW_POLL_MS }),
      // The message of a decision brings the app back to this screen.
      subscribeAppState((state) => {
        if (state === 'active') void reload();
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, [isInReview, reload]);

  const reloadKycStatus = async () => {
    await reload();
    await tryRefreshUser();
  };

  return {
    status,
    /** After a first answer the last known state stays on screen instead. */
    hasFailed: failure !== null && !isRefreshing,
    retry: refresh,
    reload: reloadKycStatus,
    /** What a request has just changed; the server tells the rest. */
    learn: (news: Partial<KycStatus>) => {
      hold((known) => known && { ...known, ...news });
      return reloadKycStatus();
    },
  };
}
