import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { modalCardStyle } from '../../theme/dialogs/modalSizing';
import { EdgePressable } from '../../theme/EdgePressable';
import { FadingScroll } from '../../theme/FadingScroll';
import { FormField } from '../../theme/fields/FormField';
import { IconTick } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  canSubmitPermanentSelfExclusionConfirm,
  PERMANENT_SELF_EXCLUSION_CONFIRM_PHRASE,
} from './selfExclusion';

const GROUND = '#161B1D';

interface PermanentSelfExclusionModalProps {
  visible: boolean;
  submitting: boolean;
  onCancel: () => void;
  onConfirm: () => void;
}

function ExclusionCard({
  submitting,
  onCancel,
  onConfirm,
}: Omit<PermanentSelfExclusionModalProps, 'visible'>) {
  const [isUnderstood, setIsUnderstood] = useState(false);
  const [typed, setTyped] = useState('');
  const isReady = canSubmitPermanentSelfExclusionConfirm(isUnderstood, typed) && !submitting;
  return (
    <View testID="permanent-exclusion-modal" style={styles.card}>
      <FadingScroll color={GROUND} contentContainerStyle={styles.content} alwaysBounceVertical={false}>
        <DialogTitle style={styles.title}>Autoexclusão permanente</DialogTitle>
        <Text style={styles.warning}>A autoexclusão permanente NÃO pode ser desfeita.</Text>
        <EdgePressable
          accessibilityRole="checkbox"
          aria-checked={isUnderstood}
          testID="permanent-exclusion-understood"
          style={styles.tickRow}
          clicks
          onPress={() => setIsUnderstood(!isUnderstood)}
        >
          {isUnderstood ? (
            <IvoryTile style={styles.tick}>
              <IconTick size={18} color={ivory.ink} strokeWidth={3} />
            </IvoryTile>
          ) : (
            <View style={[styles.tick, styles.noTick]} />
          )}
          <Text style={styles.tickText}>Entendo que não pode ser desfeita</Text>
        </EdgePressable>
        <Text style={styles.hint}>Digite CONFIRMAR para continuar</Text>
        <FormField
          accessibilityLabel="Digite CONFIRMAR para continuar"
          placeholder={PERMANENT_SELF_EXCLUSION_CONFIRM_PHRASE}
          autoCapitalize="characters"
          autoComplete="off"
          editable={!submitting}
          testID="permanent-exclusion-confirm-input"
          value={typed}
          onChangeText={setTyped}
        />
      </FadingScroll>
      <View style={styles.buttons}>
        <Button
          title="Cancelar"
          variant="quiet"
          busy={submitting}
          testID="permanent-exclusion-cancel"
          style={styles.cancel}
          textStyle={[styles.buttonText, styles.cancelText]}
          onPress={onCancel}
        />
        <Button
          title="Confirmar permanente"
          variant="quiet"
          disabled={!isReady}
          testID="permanent-exclusion-submit"
          style={[styles.submit, isReady && styles.submitReady]}
          textStyle={[styles.buttonText, isReady && styles.submitReadyText]}
          onPress={onConfirm}
        />
      </View>
    </View>
  );
}

/** Asks twice before what can never be undone. Each time it starts empty. */
export const PermanentSelfExclusionModal = ({ visible, ...card }: PermanentSelfExclusionModalProps) => (
  <BlurModal visible={visible} onRequestClose={card.onCancel}>
    {visible && <ExclusionCard {...card} />}
  </BlurModal>
);

const styles = StyleSheet.create({
  card: modalCardStyle('normal', {
    maxWidth: 420,
    marginVertical: 'auto',
    borderWidth: 1,
    borderColor: colors.error,
    backgroundColor: GROUND,
  }),
  content: { padding: 20, paddingBottom: 0 },
  title: { color: colors.textPrimary, ...typeset.title },
  warning: { marginTop: 8, color: colors.error, ...typeset.text, fontWeight: '700' },
  tickRow: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginVertical: 18,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.12)',
    backgroundColor: dark.bgElev,
  },
  tick: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 7 },
  noTick: { borderWidth: 2, borderColor: '#9DB3A5' },
  tickText: { flexShrink: 1, color: colors.textPrimary, ...typeset.row, letterSpacing: -0.1 },
  hint: { marginBottom: 8, color: dark.textQuiet, ...typeset.row },
  buttons: { flexDirection: 'row', gap: 8, padding: 20, paddingBottom: 23 },
  buttonText: { ...typeset.row, fontWeight: '700', letterSpacing: 0 },
  cancel: {
    flex: 1,
    minHeight: 50,
    paddingVertical: 0,
    paddingHorizontal: 6,
    borderWidth: 0,
    backgroundColor: colors.primary,
  },
  cancelText: { color: colors.textOnPrimary },
  submit: { flex: 1.5, minHeight: 50, paddingVertical: 0, paddingHorizontal: 6 },
  submitReady: { borderColor: colors.error },
  submitReadyText: { color: colors.error },
});
