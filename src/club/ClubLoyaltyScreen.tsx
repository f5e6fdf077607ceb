import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { lazy, Suspense, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { LobbyPage } from '../frame/LobbyPage';
import { openRoute } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';
import { Button } from '../theme/Button';
import { EdgePressable } from '../theme/EdgePressable';
import { Icon, IconAlert, IconChevronRight } from '../theme/icons';
import { LoadState } from '../theme/LoadState';
import { Notice, NoticeText } from '../theme/Notice';
import { Panel } from '../theme/Panel';
import { GrowingTexts, Text } from '../theme/Text';
import { colors, dark, ivory } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { identityWords } from '../utils/identityWords';
import { loadOnce } from '../utils/loadOnce';
import { VIP_MENU_ENABLED } from '../utils/vipMenu';
import {
  CLUB_EMPTY_HISTORY,
  CLUB_HOW_IT_WORKS,
  CLUB_PROFILE_TITLE,
  CLUB_TAGLINE,
  CLUB_WINDOW_NOTE,
  noticeText,
} from './loyalty/clubLoyaltyTexts';
import type { LoyaltyStatus } from './loyaltyStatus';
import { joinLastWords } from '../utils/joinLastWords';
import { LoyaltyOverview } from './loyalty/LoyaltyOverview';
import { LoyaltyTierList } from './loyalty/LoyaltyTierList';
import { useLoyalty } from './useLoyalty';
import type { VipClubCardProps } from './vip/VipClubCard';

// While the membership is closed its script never comes.
const loadVipClubCard = loadOnce(async () => (await import('./membership')).VipClubCard);
const VipClubCard = lazy(async (): Promise<{ default: ComponentType<VipClubCardProps> }> => ({
  default: await loadVipClubCard().catch(() => () => null),
}));

const Title = () => (
  <View>
    <View style={styles.titleRow}>
      <Icon icon={ShieldCheck} size={25} color="#31D17B" strokeWidth={2.2} />
      <Text accessibilityRole="header" style={styles.title}>
        {CLUB_PROFILE_TITLE}
      </Text>
    </View>
    <Text style={styles.tagline}>{CLUB_TAGLINE}</Text>
    <Text style={styles.window}>{joinLastWords(CLUB_WINDOW_NOTE)}</Text>
  </View>
);

/** Why the discount is not in force. */
const DiscountNotice = ({ noticeCode }: LoyaltyStatus) => {
  const documents = useAuthStore(({ user }) => user?.kyc_document_status);
  const text = noticeText(noticeCode);
  const asksForIdentity = noticeCode === 'kyc';
  return (
    text && (
      <Notice icon={IconAlert}>
        <NoticeText>{asksForIdentity ? identityWords(documents, text) : text}</NoticeText>
        {asksForIdentity && documents !== 'PENDING' && (
          <Button
            variant="quiet"
            title="Verificar conta"
            style={styles.verify}
            textStyle={styles.verifyText}
            onPress={() => openRoute('KYC')}
          />
        )}
      </Notice>
    )
  );
};

const HowItWorks = () => (
  <Panel title="Como funciona" style={styles.rules}>
    {CLUB_HOW_IT_WORKS.map((rule) => (
      <Text key={rule} style={styles.rule}>
        {rule}
      </Text>
    ))}
    <EdgePressable accessibilityRole="link" style={styles.terms} clicks onPress={() => openRoute('Terms')}>
      <Text style={styles.termsText}>Ver termos</Text>
      <IconChevronRight size={16} color={ivory.link} strokeWidth={2.4} />
    </EdgePressable>
  </Panel>
);

/** The club: who plays many paid matches pays a smaller service rate. */
export function ClubLoyaltyScreen() {
  const loyalty = useLoyalty();
  return (
    <LobbyPage back="Profile" style={styles.column}>
      <GrowingTexts value>
        <Title />
        <LoadState of={loyalty} failureText="Não foi possível carregar o Meu Clube.">
          {(status) => (
            <View style={styles.parts}>
              <LoyaltyOverview status={status} />
              <DiscountNotice {...status} />
              {status.paidMatches === 0 && (
                <Text style={styles.empty}>{joinLastWords(CLUB_EMPTY_HISTORY)}</Text>
              )}
              <LoyaltyTierList status={status} />
              {VIP_MENU_ENABLED && (
                <Suspense fallback={<View style={styles.vipPlace} />}>
                  <VipClubCard vip={status.vip?.record} onOpenVip={() => openRoute('Vip')} />
                </Suspense>
              )}
              <HowItWorks />
            </View>
          )}
        </LoadState>
      </GrowingTexts>
    </LobbyPage>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12, padding: 16 },
  parts: { gap: 12 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 9 },
  title: { color: dark.text, ...typeset.page },
  tagline: { marginTop: 6, color: dark.textQuiet, ...typeset.text },
  window: { marginTop: 3, color: '#A9BDB1', ...typeset.small },
  verify: { height: 44, marginTop: 10, paddingVertical: 0, borderColor: 'rgba(251,191,36,0.5)' },
  verifyText: { color: colors.warning, ...typeset.row },
  empty: { color: dark.textSecond, ...typeset.note, textAlign: 'center' },
  // As high as the card that comes.
  vipPlace: { height: 162 },
  rules: { paddingBottom: 4 },
  rule: { marginTop: 5, marginBottom: 4, color: dark.textSecond, ...typeset.note },
  terms: { height: 46, flexDirection: 'row', alignItems: 'center', gap: 4 },
  termsText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
});
