import { useRoute, type RouteProp } from '@react-navigation/native';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { LobbyFrame, useLobbyPageList } from '../frame/LobbyPage';
import type { RouteParams } from '../navigation/routes';
import { useGoBack } from '../navigation/useGoBack';
import { useAuthStore } from '../store/auth.store';
import { useTapGuard } from '../theme/dialogs/useTapGuard';
import { screenColumnStyle } from '../theme/layout';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { KycEmailSupportNote } from './parts/KycEmailSupportNote';
import { kycSubtitle, type KycStatus } from './kycStatus';
import { DiditIdentityFlow } from './didit/DiditIdentityFlow';
import { DocumentsSentModal } from './documents/DocumentsSentModal';
import { DocumentNameFollowUp } from './status/DocumentNameFollowUp';
import { KycApprovedCard } from './status/KycApprovedCard';
import { KycCard } from './parts/KycCard';
import { IdentityCorrectionForm } from './personalData/IdentityCorrectionForm';
import { KycCpfStep } from './personalData/KycCpfStep';
import { KycDocumentWizard } from './documents/KycDocumentWizard';
import { KycLoadErrorCard, KycLoadingCard } from './status/KycLoadCards';
import { KycPhoneStep } from './personalData/KycPhoneStep';
import { KycRejectedCard } from './status/KycRejectedCard';
import { KycReviewCard } from './status/KycReviewCard';
import { KycWay } from './status/KycWay';
import { KycWizardFooter } from './documents/KycWizardFooter';
import { useIdentityCheck } from './status/useIdentityCheck';

/** The title has to fit onto one line. */
const NARROW_WINDOW_WIDTH = 350;

const hasNameFollowUp = (status: KycStatus | null) =>
  Boolean(status?.documentNameNotice || status?.needsDocumentName);

function IdentityCheck() {
  const { params } = useRoute<RouteProp<RouteParams, 'KYC'>>();
  const { width } = useWindowDimensions();
  const goBack = useGoBack();
  const list = useLobbyPageList({ style: styles.column });
  const check = useIdentityCheck();
  const { status, view, wizard, learn } = check;
  const isNameOpen = view === 'vendor' && hasNameFollowUp(status);
  const known = useAuthStore(({ user }) => user?.kyc_document_status);
  // At the partner there is still something to do.
  const documents = view === 'vendor' ? undefined : (status?.documents ?? known);
  const isDone = view === 'approved' && !status?.needsCpf;
  const tapGuard = useTapGuard(`${view} ${wizard.step}`);

  return (
    <LobbyFrame>
      <View style={[screenColumnStyle, tapGuard]}>
        <ScrollView ref={wizard.column} {...list}>
          <Text
            accessibilityRole="header"
            style={[styles.title, width < NARROW_WINDOW_WIDTH && styles.narrowTitle]}
          >
            Verificação de Identidade
          </Text>
          <Text style={styles.subtitle}>{kycSubtitle(params?.reason, documents, isDone)}</Text>
          {!status?.isVendorFirst && view !== 'vendor' && <KycEmailSupportNote />}
          {!status &&
            (check.hasFailed ? <KycLoadErrorCard onRetry={() => void check.retry()} /> : <KycLoadingCard />)}
          {view === 'documents' && (
            <KycDocumentWizard wizard={wizard}>
              <IdentityCorrectionForm status={status} onSaved={check.reload} />
            </KycDocumentWizard>
          )}
          {status && view !== 'documents' && (
            <KycCard>
              {isNameOpen && (
                <DocumentNameFollowUp status={status} onSent={() => learn({ needsDocumentName: false })} />
              )}
              {!isNameOpen && view !== 'rejected' && <KycWay status={status} />}
              {view === 'cpf' && <KycCpfStep onVerified={() => learn({ needsCpf: false })} onBack={goBack} />}
              {view === 'vendor' && <DiditIdentityFlow session={check.partner} />}
              {view === 'review' && <KycReviewCard onBack={goBack} />}
              {view === 'rejected' && (
                <KycRejectedCard
                  status={status}
                  onCorrected={check.reload}
                  onResend={check.resend}
                  onBack={goBack}
                />
              )}
              {view === 'phone' && <KycPhoneStep onVerified={() => learn({ isPhoneVerified: true })} />}
              {view === 'approved' && (
                <KycApprovedCard status={status} onCpfVerified={check.reload} onBack={goBack} />
              )}
            </KycCard>
          )}
        </ScrollView>
        {view === 'documents' && <KycWizardFooter wizard={wizard} />}
      </View>
      <DocumentsSentModal visible={check.isSent} onClose={goBack} />
    </LobbyFrame>
  );
}

/**
 * Here players prove who they are, step by step; each thing that moves money waits for it. Another tab can sign in
 * another player, for whom nothing of it may be left.
 */
export const KYCScreen = () => <IdentityCheck key={useAuthStore(({ user }) => user?.id)} />;

const styles = StyleSheet.create({
  column: { paddingTop: 14, paddingHorizontal: 12 },
  title: { color: colors.textPrimary, ...typeset.page, letterSpacing: -0.3 },
  narrowTitle: typeset.title,
  subtitle: { marginTop: 2, color: dark.textSecond, ...typeset.row },
});
