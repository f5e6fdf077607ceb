import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, type ScrollView } from 'react-native';
import { LobbyPage } from '../../frame/LobbyPage';
import { LiveText } from '../../theme/LiveText';
import { LoadFailure } from '../../theme/LoadState';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Spinner } from '../../theme/Spinner';
import { GrowingTexts, Text } from '../../theme/Text';
import { vipSupportVisible } from '../../utils/vipMenu';
import type { VipStatus } from './vipStatus';
import { VipBenefits } from './VipBenefits';
import { VipCard, vipTexts } from './VipCard';
import { VipDailyMissionsBlock } from './VipDailyMissionsBlock';
import { VipHeader } from './VipHeader';
import { VipLinkList } from './VipLinkList';
import { ActiveVipCard, ExpiredVipCard } from './VipMembershipCards';
import { VipOfferCard } from './VipOfferCard';
import { VipPaymentCaseCard } from './VipPaymentCaseCard';
import { VipPendingOrderCard } from './VipPendingOrderCard';
import { VipPlanDetails } from './VipPlanDetails';
import { VipSupportBox } from './VipSupportBox';
import { useVipOrder } from './useVipOrder';
import { useVipStatus } from './useVipStatus';
import { openVipSupportMail } from './vipSupportMail';

/** In smaller ones nothing stands side by side. */
const LEAST_WIDE_WINDOW = 360;

interface MembershipProps {
  vip: VipStatus;
  isNarrow: boolean;
  refresh: () => Promise<void>;
  showOrder: () => Promise<boolean>;
  /** It stands at the end, far from some of the buttons that bring it. */
  onSupportLine: () => void;
}

function Membership({ vip, isNarrow, refresh, showOrder, onSupportLine }: MembershipProps) {
  const purchase = useVipOrder(showOrder);
  const [supportLine, setSupportLine] = useState<string | null>(null);
  const { active, dailyMissions, offer, paymentCase, pendingOrder, purchaseBlocked, state } = vip;
  const writeToSupport = () =>
    void openVipSupportMail(paymentCase?.reference).then((line) => {
      setSupportLine(line);
      if (line) onSupportLine();
    });
  const links = <VipLinkList onSupport={writeToSupport} />;
  return (
    <>
      {paymentCase && !pendingOrder && (
        <VipPaymentCaseCard key={paymentCase.reference} {...paymentCase} onSupport={writeToSupport} />
      )}
      {pendingOrder && <VipPendingOrderCard {...pendingOrder} />}
      {active ? <ActiveVipCard {...vip} /> : <VipBenefits isNarrow={isNarrow} />}
      {active && links}
      <VipDailyMissionsBlock missions={dailyMissions} onRetry={() => void refresh()} />
      {vipSupportVisible({ saleOpen: offer.open, vipActive: active }) && (
        <GrowingTexts value={false}>
          <VipSupportBox />
        </GrowingTexts>
      )}
      {!pendingOrder && offer.open && !purchaseBlocked && <VipOfferCard vip={vip} purchase={purchase} />}
      {!pendingOrder && !offer.open && !active && (
        <VipCard>
          <Text style={vipTexts.text}>A assinatura ainda não está disponível.</Text>
        </VipCard>
      )}
      {state === 'expired' && <ExpiredVipCard {...vip} />}
      <VipPlanDetails {...vip} />
      {!active && links}
      <LiveText text={supportLine} style={[vipTexts.text, styles.support]} />
    </>
  );
}

/** The membership: its benefits, its days, and how to pay for more of them. */
export function VipScreen() {
  const isNarrow = useWindowDimensions().width < LEAST_WIDE_WINDOW;
  const { data: vip, failure, isRefreshing, refresh, findOut } = useVipStatus();
  const view = useRef<ScrollView>(null);
  const showOrder = async () => {
    const now = await findOut();
    // Its code stands far above the button that has asked for it.
    if (!now?.pendingOrder) return false;
    view.current?.scrollTo({ y: 0 });
    return true;
  };
  return (
    <LobbyPage ref={view} tone="vip" back="Profile" style={styles.column}>
      <GrowingTexts value>
        <VipHeader isMember={vip?.active === true} hasTile={!isNarrow} />
        {vip && (
          <Membership
            vip={vip}
            isNarrow={isNarrow}
            refresh={refresh}
            showOrder={showOrder}
            onSupportLine={() => requestAnimationFrame(() => view.current?.scrollToEnd())}
          />
        )}
        {!vip && (!failure || isRefreshing) && (
          <VipCard>
            <Spinner size={28} color={VIP_BLUE} />
          </VipCard>
        )}
        {!vip && !!failure && !isRefreshing && (
          <LoadFailure text="Não foi possível carregar o VIP." onRetry={() => void refresh()} />
        )}
      </GrowingTexts>
    </LobbyPage>
  );
}

const styles = StyleSheet.create({
  column: { maxWidth: 480, gap: 12, padding: 16 },
  support: { textAlign: 'center' },
});
