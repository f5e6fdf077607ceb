import type { StyleProp, ViewStyle } from 'react-native';
import { Button } from '../../../theme/Button';
import { requestQuote } from '../../session/agreement/agreementRequests';
import { useAgreementMatch } from '../../session/agreement/useAgreementMatch';
import { useGameTable } from '../../session/GameTableProvider';

/** In the settings, while the player may ask for an end by agreement. */
export function AgreementProposeButton({ style }: { style?: StyleProp<ViewStyle> }) {
  const table = useGameTable();
  const canPropose = useAgreementMatch((agreement) => agreement.canPropose);
  const busy = useAgreementMatch((agreement) => agreement.busy);
  const ask = () => {
    table.state.setState({ settingsOpen: false });
    requestQuote(table);
  };
  return (
    canPropose && <Button variant="quiet" title="Propor acordo" disabled={busy} onPress={ask} style={style} />
  );
}
