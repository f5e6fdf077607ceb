import { StyleSheet } from 'react-native';
import { Button } from '../../theme/Button';
import { FormField } from '../../theme/fields/FormField';
import type { LossPeriod } from '../paidPlayProtection';
import { ProtectionCard, ProtectionText } from '../parts/ProtectionSection';
import type { ProtectionControls } from '../parts/useProtectionControls';
import { brlFromCents } from './losses';

const FIELDS: readonly { period: LossPeriod; placeholder: string; action: string }[] = [
  { period: 'DAY', placeholder: 'Perda diária em R$', action: 'Salvar limite diário' },
  { period: 'WEEK', placeholder: 'Perda em 7 dias em R$', action: 'Salvar limite de 7 dias' },
];

/** The most that players let themselves lose. An empty field takes its limit away. */
export function LossLimitEditor({
  protection,
  lossLimitField,
}: Pick<ProtectionControls, 'protection' | 'lossLimitField'>) {
  const day = brlFromCents(protection.lossLimits.DAY);
  const week = brlFromCents(protection.lossLimits.WEEK);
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
