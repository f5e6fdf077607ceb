import { Fragment } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../../theme/Button';
import { FormField } from '../../theme/fields/FormField';
import type { LossPeriod, Protection } from '../paidPlayProtection';
import { ProtectionCard, ProtectionText } from '../parts/ProtectionSection';
import type { ProtectionControls } from '../parts/useProtectionControls';
import { ComingLimit } from './LimitField';
import { brlFromCents } from './losses';

const FIELDS: readonly { period: LossPeriod; placeholder: string; action: string }[] = [
  { period: 'DAY', placeholder: 'Perda diária em R$', action: 'Salvar limite diário' },
  { period: 'WEEK', placeholder: 'Perda em 7 dias em R$', action: 'Salvar limite de 7 dias' },
];

interface LossLimitEditorProps extends Pick<ProtectionControls, 'lossLimitField'> {
  limits: Protection['lossLimits'];
}

/** The most that players let themselves lose. An empty field takes its limit away. */
export function LossLimitEditor({ limits, lossLimitField }: LossLimitEditorProps) {
  const [day, week] = [limits.DAY, limits.WEEK].map(({ active }) => brlFromCents(active));
  return (
    <ProtectionCard>
      <ProtectionText>
        {`Limite de perda por dia: ${day}. Por 7 dias: ${week}. Diminuir vale na hora. Aumentar ou remover espera 24 horas.`}
      </ProtectionText>
      {FIELDS.map(({ period, placeholder, action }) => {
        const { pending, pendingFrom } = limits[period];
        const { value, isChanged, isBusy, onChangeText, onSave } = lossLimitField(period, limits[period]);
        return (
          <Fragment key={period}>
            <FormField
              label={value ? placeholder : undefined}
              placeholder={placeholder}
              inputMode="decimal"
              autoComplete="off"
              value={value}
              onChangeText={onChangeText}
            />
            {pendingFrom !== '' && (
              <ComingLimit money={pending === null ? null : brlFromCents(pending)} from={pendingFrom} />
            )}
            <Button
              variant={isChanged ? 'play' : 'quiet'}
              title={action}
              busy={isBusy}
              style={styles.save}
              onPress={onSave}
            />
          </Fragment>
        );
      })}
    </ProtectionCard>
  );
}

const styles = StyleSheet.create({ save: { height: 44, paddingVertical: 0 } });
