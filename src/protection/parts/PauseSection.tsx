import CirclePause from 'lucide-react-native/icons/circle-pause';
import HeartHandshake from 'lucide-react-native/icons/heart-handshake';
import { StyleSheet } from 'react-native';
import { Button } from '../../theme/Button';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { Icon, IconPause } from '../../theme/icons';
import { Row, RowGroup } from '../../theme/RowGroup';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { PAUSES } from '../model/pauses';
import { ProtectionSection } from './ProtectionSection';
import type { ProtectionControls } from './useProtectionControls';

/** Pauses from paid matches, all alike, and a quiet sign that the player needs help. */
export const PauseSection = ({
  isBusy,
  pause,
  signalDistress,
}: Pick<ProtectionControls, 'isBusy' | 'pause' | 'signalDistress'>) => (
  <ProtectionSection
    icon={CirclePause}
    title="Fazer uma pausa"
    text="A pausa vale para novas partidas pagas. Mesas grátis, saques e suporte continuam disponíveis. Nenhuma pausa daqui gera crédito."
    testID="responsible-section-pause"
  >
    <RowGroup>
      {PAUSES.map(({ hours, title }) => (
        <Row key={hours} icon={IconPause} text={title} disabled={isBusy} onPress={() => void pause(hours)} />
      ))}
    </RowGroup>
    <Text style={styles.hint}>
      O botão abaixo só registra um sinal interno (sem texto). Para apoio humano imediato, ligue 188 (CVV) ou
      use os recursos desta tela.
    </Text>
    <Button
      variant="quiet"
      title="Registrar que preciso de apoio"
      before={<Icon icon={HeartHandshake} size={19} color={FIELD_ICON_COLOR} strokeWidth={2.1} />}
      busy={isBusy}
      style={styles.distress}
      onPress={() => void signalDistress()}
    />
  </ProtectionSection>
);

const styles = StyleSheet.create({
  hint: { marginTop: 6, color: dark.textSecond, ...typeset.hint },
  distress: { minHeight: 50, paddingVertical: 6, paddingHorizontal: 12 },
});
