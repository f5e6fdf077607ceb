import { StyleSheet } from 'react-native';
import { CodeField } from '../../forms/CodeField';
import { PinField } from '../../forms/PinField';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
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
  const [real, bonus] = [status.realBalance.toFixed(2), status.bonusBalance.toFixed(2)];
  return (
    <>
      <PanelText>{`Saldo real: R$ ${real} · Bônus: R$ ${bonus}`}</PanelText>
      {status.blockers.map(({ message }) => (
        <Text key={message} style={styles.blocker}>{`• ${message}`}</Text>
      ))}
    </>
  );
}

export function ClosurePanel({ security: { status, hasPin, isBusy }, closure }: ClosurePanelProps) {
  const authorizedUntil = status?.closureAuthorizedUntil;
  const pinField = { value: closure.pin, onChangeText: closure.typePin };
  return (
    <>
      {status && <Balances status={status} />}
      {status && authorizedUntil && status.realBalance > NOTHING_LEFT && (
        <PanelStep>
          <PanelText>{`Encerramento autorizado até ${clock.format(new Date(authorizedUntil))}`}</PanelText>
          <PinField label="PIN para saque final" {...pinField} />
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
        {hasPin && <PinField label="PIN de saque" {...pinField} />}
        <PanelButton
          title="Solicitar código para encerrar"
          disabled={isBusy}
          onPress={() => void closure.requestCloseOtp()}
        />
        <CodeField label="Código SMS" value={closure.code} onChangeText={closure.typeCode} />
        <PanelButton
          title="Confirmar encerramento"
          variant="danger"
          loading={isBusy}
          onPress={() => void closure.confirmClose()}
        />
      </PanelStep>
    </>
  );
}

const styles = StyleSheet.create({ blocker: { color: colors.warning, fontSize: 14, lineHeight: 20 } });
