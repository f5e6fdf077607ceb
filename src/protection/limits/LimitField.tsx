import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { FormField } from '../../theme/fields/FormField';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import type { OwnLimit } from './ownLimit';

interface LimitFieldProps {
  label?: string;
  placeholder: string;
  value: string;
  /** It differs from what holds: only then "Salvar" stands out. */
  isChanged: boolean;
  /** A limit is on its way: the buttons wait. */
  isBusy: boolean;
  /** It is this one, and may not change meanwhile. */
  isSaving?: boolean;
  /** Also says what is still to come. */
  limit: OwnLimit;
  onChangeText: (text: string) => void;
  onSave: () => void;
  onRemove: () => void;
}

/** Null is no limit. */
export const ComingLimit = ({ money, from }: { money: string | null; from: string }) => (
  <Text style={styles.coming}>{`${money ? `Novo limite ${money}` : 'Sem limite'} a partir de ${from}.`}</Text>
);

/** A limit that players set for themselves, in reais. */
export const LimitField = ({
  label,
  placeholder,
  value,
  isChanged,
  isBusy,
  isSaving = false,
  limit: { pending, pendingFrom },
  onChangeText,
  onSave,
  onRemove,
}: LimitFieldProps) => (
  <View style={styles.column}>
    <FormField
      // Without words of its own a filled field says what it is by its placeholder's.
      label={label ?? (value ? placeholder : undefined)}
      placeholder={placeholder}
      inputMode="decimal"
      autoComplete="off"
      editable={!isSaving}
      value={value}
      onChangeText={onChangeText}
    />
    {pendingFrom !== '' && (
      <ComingLimit money={pending === null ? null : formatBrl(pending)} from={pendingFrom} />
    )}
    <View style={styles.actions}>
      <Button
        variant={isChanged ? 'play' : 'quiet'}
        title={isSaving ? 'Salvando…' : 'Salvar'}
        accessibilityLabel={`${isSaving ? 'Salvando…' : 'Salvar'}: ${label ?? placeholder}`}
        busy={isBusy}
        style={styles.action}
        onPress={onSave}
      />
      <Button
        variant="quiet"
        title="Remover"
        accessibilityLabel={`Remover: ${label ?? placeholder}`}
        busy={isBusy}
        style={styles.action}
        onPress={onRemove}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  column: { gap: 10 },
  coming: { color: colors.warning, ...typeset.hint, fontWeight: '600' },
  actions: { flexDirection: 'row', gap: 8 },
  action: { flex: 1, height: 44, paddingVertical: 0, paddingHorizontal: 12 },
});
