import { StyleSheet } from 'react-native';
import { Button } from '../../theme/Button';
import { FormField } from '../../theme/fields/FormField';
import { brlFromCents, type LossPeriod } from '../model/responsiblePlayRecords';
import type { ResponsiblePlayControls } from '../useResponsiblePlay';
import { ProtectionCard, ProtectionText } from '../parts/ProtectionSection';

const FIELDS: readonly { period: LossPeriod; placeholder: string; action: string }[] = [
  { period: 'DAY', placeholder: 'Perda diária em R$', action: 'Salvar limite diário' },
  { period: 'WEEK', placeholder: 'Perda em 7 dias em R$', action: 'Salvar limite de 7 dias' },
];

/** The most that players let themselves lose. An empty field takes its limit away. */
export function LossLimitEditor({
  play,
  lossLimitField,
}: Pick<ResponsiblePlayControls, 'play' | 'lossLimitField'>) {
  const day = brlFromCents(play.lossLimits.DAY);
  const week = brlFromCents(play.lossLimits.WEEK);
  return (
    <ProtectionCard>
      <ProtectionText>
        {`Limite de perda por dia: ${day}. Por 7 dias: ${week}. Diminuir vale na hora. Aumentar ou remover espera 24 horas.`}
      </ProtectionText>
      {FIELDS.flatMap(({ period, placeholder, action }) => {
        const { value, isChanged, isBusy, onChangeText, onSave } = lossLimitField(period);
        return [
          <FormField
            key={period}
            label={value ? placeholder : undefined}
            placeholder={placeholder}
            inputMode="decimal"
            autoComplete="off"
            value={value}
            onChangeText={onChangeText}
          />,
          <Button
            key={action}
            variant={isChanged ? 'play' : 'quiet'}
            title={action}
            busy={isBusy}
            style={styles.save}
            onPress={onSave}
          />,
        ];
      })}
    </ProtectionCard>
  );
}

const styles = StyleSheet.create({ save: { height: 44, paddingVertical: 0 } });
