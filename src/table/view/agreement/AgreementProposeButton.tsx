import type { ComponentProps } from 'react';
import { Button } from '../../../theme/Button';
import { requestQuote } from '../../session/agreement/agreementRequests';
import { useAgreementMatch } from '../../session/agreement/useAgreementMatch';
import { useGameTable } from '../../session/GameTableProvider';

type Look = Pick<ComponentProps<typeof Button>, 'variant' | 'style' | 'textStyle'>;

/** In the settings, while the player may ask for an end by agreement. */
export function AgreementProposeButton(look: Look) {
  const table = useGameTable();
  const canPropose = useAgreementMatch((agreement) => agreement.canPropose);
  const busy = useAgreementMatch((agreement) => agreement.busy);
  const ask = () => {
    table.state.setState({ settingsOpen: false });
    requestQuote(table);
  };
  return canPropose && <Button {...look} title="Propor acordo" disabled={busy} onPress={ask} />;
}
