import { AgreementOfferBanner } from '../agreement/AgreementOfferBanner';
import { AgreementQuoteModal } from '../agreement/AgreementQuoteModal';
import { LateMoments } from '../moments/LateMoments';
import { LeaveConfirmModal } from './LeaveConfirmModal';
import { MatchResultModal } from './MatchResultModal';
import { CancelledNotice, FfaLeftNotice, MatchOverNotice } from './TableNotices';
import { TableSettingsModal } from './TableSettingsModal';
import { ViewResultPill } from './ViewResultPill';

/** All that opens over the table. */
export const TableModals = () => (
  <>
    <TableSettingsModal />
    <LeaveConfirmModal />
    <FfaLeftNotice />
    <MatchOverNotice />
    <CancelledNotice />
    <AgreementQuoteModal />
    <AgreementOfferBanner />
    <MatchResultModal />
    <ViewResultPill />
    <LateMoments />
  </>
);
