import { StyleSheet } from 'react-native';
import { BlurModal } from '../../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../../theme/dialogs/DialogCard';
import { LiveText } from '../../../theme/LiveText';
import { colors } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { formatAgreementQuoteCopy } from '../../session/agreement/agreementCopy';
import { clearQuote, propose } from '../../session/agreement/agreementRequests';
import { useAgreementMatch } from '../../session/agreement/useAgreementMatch';
import { useGameTable } from '../../session/GameTableProvider';

/** What both would receive, before the other player hears of it. */
export function AgreementQuoteModal() {
  const table = useGameTable();
  const quote = useAgreementMatch((agreement) => agreement.quote);
  const busy = useAgreementMatch((agreement) => agreement.busy);
  const error = useAgreementMatch((agreement) => agreement.error);
  const dismiss = () => {
    if (!busy) clearQuote(table);
  };
  return (
    <BlurModal visible={quote !== null} onRequestClose={dismiss}>
      {quote && (
        <DialogCard
          title="Propor acordo"
          text={formatAgreementQuoteCopy(quote)}
          main={{ title: 'Enviar proposta', loading: busy, onPress: () => propose(table) }}
          second={{ title: 'Voltar', disabled: busy, onPress: dismiss }}
        >
          <LiveText text={error} style={styles.error} />
        </DialogCard>
      )}
      <DialogBackdrop onPress={dismiss} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({ error: { color: colors.error, ...typeset.hint } });
