import KeyRound from 'lucide-react-native/icons/key-round';
import Mail from 'lucide-react-native/icons/mail';
import Pencil from 'lucide-react-native/icons/pencil';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import UserX from 'lucide-react-native/icons/user-x';
import { IconLock, IconSmartphone } from '../../theme/icons';
import { Row, RowGroup, RowText } from '../../theme/RowGroup';
import { dark } from '../../theme/tokens';
import { ResendEmailConfirmationButton } from '../emailConfirmation/ResendEmailConfirmationButton';
import { needsEmailVerification } from '../freePlayConfirmation';
import { formatMaskedPhone } from './accountSecurity';
import type { AccountSecurity } from './useAccountSecurity';
import type { usePasswordLink } from './useEmailChange';

interface SecurityHubProps {
  security: AccountSecurity;
  password: ReturnType<typeof usePasswordLink>;
}

export function SecurityHub({ security, password }: SecurityHubProps) {
  const { user, hasPin, isPhoneMissing, openPanel } = security;
  // The device remembers neither phone nor e-mail: until the server answers nobody knows whether there is one.
  const isKnown = Boolean(user?.wallet);
  return (
    <>
      <RowGroup title="Telefone">
        <Row icon={IconSmartphone} text={isKnown ? formatMaskedPhone(user?.phone) : '—'} />
        <Row
          icon={Pencil}
          text={isPhoneMissing ? 'Cadastrar telefone' : 'Alterar telefone'}
          onPress={() => openPanel('phone')}
        />
      </RowGroup>
      <RowGroup title="E-mail">
        <Row icon={Mail} text={isKnown ? user?.email || 'Não informado' : '—'} />
        {user?.pending_email ? (
          <RowText text={`Confirmação pendente para ${user.pending_email}. Verifique a caixa de entrada.`} />
        ) : null}
        {needsEmailVerification(user) && (
          <RowText text="Confirme o e-mail atual para liberar benefícios que dependem dele. Não é preciso alterar o endereço.">
            <ResendEmailConfirmationButton email={user?.email} />
          </RowText>
        )}
        <Row icon={Pencil} text="Visualizar ou alterar e-mail" onPress={() => openPanel('email')} />
      </RowGroup>
      <RowGroup title="Segurança">
        <Row
          icon={KeyRound}
          text={user?.has_password === true ? 'Trocar senha' : 'Criar senha'}
          detail={password.isSending ? 'Enviando link…' : undefined}
          disabled={password.isSending}
          onPress={() => void password.requestPasswordLink()}
        />
        <Row
          icon={IconLock}
          text="PIN de saque"
          value={hasPin ? 'Configurado' : 'Não configurado'}
          valueColor={hasPin ? dark.greenBright : undefined}
        />
        {hasPin && <Row icon={RotateCcw} text="Redefinir PIN" onPress={() => openPanel('pinReset')} />}
      </RowGroup>
      <RowGroup title="Encerrar conta">
        <RowText text="Você pode encerrar sua conta a qualquer momento. Saldo real deve ser sacado antes; bônus não sacável será perdido." />
        <Row icon={UserX} text="Encerrar conta" danger onPress={() => openPanel('closure')} />
      </RowGroup>
    </>
  );
}
