import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { ScrollPage } from '../theme/ScrollPage';
import { securityPanelTitle } from './security/accountSecurity';
import { ClosurePanel } from './security/ClosurePanel';
import { EmailPanel } from './security/EmailPanel';
import { PhonePanel } from './security/PhonePanel';
import { PinResetPanel } from './security/PinResetPanel';
import { SecurityHub } from './security/SecurityHub';
import { useAccountClosure } from './security/useAccountClosure';
import { useAccountSecurity } from './security/useAccountSecurity';
import { useEmailChange, usePasswordLink } from './security/useEmailChange';
import { usePhoneChange } from './security/usePhoneChange';
import { usePinReset } from './security/usePinReset';

/** Holds what is typed in its panels, so that it stays from one panel to the next and goes with the screen. */
export function AccountSecurityScreen() {
  const security = useAccountSecurity();
  const password = usePasswordLink();
  const phone = usePhoneChange(security);
  const emailChange = useEmailChange(security);
  const pinReset = usePinReset(security);
  const closure = useAccountClosure(security);
  const { panel, isRegisteringPhone, requests, goBack } = security;

  return (
    <ScrollPage
      title={securityPanelTitle(panel, isRegisteringPhone)}
      onBack={goBack}
      gap={panel === 'hub' ? 24 : 12}
      endInset={useBottomNavContentInset(16)}
    >
      {panel === 'hub' && <SecurityHub security={security} password={password} />}
      {panel === 'phone' && <PhonePanel security={security} phone={phone} />}
      {panel === 'email' && <EmailPanel security={security} change={emailChange} />}
      {panel === 'pinReset' && <PinResetPanel isBusy={requests.isBusy} reset={pinReset} />}
      {panel === 'closure' && <ClosurePanel security={security} closure={closure} />}
    </ScrollPage>
  );
}
