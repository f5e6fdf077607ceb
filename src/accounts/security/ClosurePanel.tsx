import { StyleSheet } from 'react-native';
import { CodeField } from '../../forms/CodeField';
import { PinField } from '../../forms/PinField';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import type { ClosureStatus } from './accountSecurity';
import { PanelButton, PanelStep, PanelText } from './PanelControls';
import type { useAccountClosure } from './useAccountClosure';
import type { AccountSecurity } from './useAccountSecurity';

interface ClosurePanelProps {
  security: AccountSecurity;
  closure: ReturnType<typeof useAccountClosure>;
}

/** Reais. Less than a cent is nothing that could be paid out. */
const NOTHING_LEFT = 0.009;

const clock = new Intl.DateTimeFormat('pt-BR', { hour: '2-digit', minute: '2-digit' });

function Balances({ status }: { status: ClosureStatus }) {
  return (
    <>
      <PanelText>{`Saldo real: ${formatBrl(status.realBalance)} · Bônus: ${formatBrl(status.bonusBalance)}`}</PanelText>
      {status.blockers.map(({ message }) => (
        <Text key={message} style={styles.blocker}>{`• ${message}`}</Text>
      ))}
    </>
  );
}

export function ClosurePanel({ security: { status, hasPin }, closure }: ClosurePanelProps) {
  const { isBusy } = closure;
  const authorizedUntil = status?.closureAuthorizedUntil;
  return (
    <>
      {status && <Balances status={status} />}
      {status && authorizedUntil && status.realBalance > NOTHING_LEFT && (
        <PanelStep>
          <PanelText>{`Encerramento autorizado até ${clock.format(new Date(authorizedUntil))}`}</PanelText>
          <PinField label="PIN para saque final" {...closure.field('pin')} />
          <PanelButton
            title="Sacar até R$ 5.000 por vez (saldo restante para encerramento)"
            variant="primary"
            disabled={isBusy}
            onPress={() => void closure.finalWithdraw()}
          />
        </PanelStep>
      )}
      {status?.canClose && authorizedUntil && (
        <PanelStep>
          <PanelButton
            title="Concluir encerramento (saldo zerado)"
            variant="danger"
            disabled={isBusy}
            onPress={() => void closure.completeClose()}
          />
        </PanelStep>
      )}
      <PanelStep>
        {hasPin && <PinField label="PIN de saque" {...closure.field('pin')} />}
        <PanelButton
          title="Solicitar código para encerrar"
          disabled={isBusy}
          onPress={() => void closure.requestCloseOtp()}
        />
        <CodeField label="Código SMS" {...closure.field('code')} />
        <PanelButton
          title="Confirmar encerramento"
          variant="danger"
          loading={isBusy}
          onPress={() => void closure.submit()}
        />
      </PanelStep>
    </>
  );
}

const styles = StyleSheet.create({ blocker: { color: colors.warning, ...typeset.note } });
