import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CodeWells } from '../../forms/CodeWells';
import { api } from '../../services/api';
import { isSignedIn } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { Button } from '../../theme/Button';
import { EdgePressable } from '../../theme/EdgePressable';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { IconTrash, IconUpload, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { keepEmailWhole } from '../../utils/keepEmailWhole';
import { serverErrorText } from '../../utils/serverErrorText';
import { BalanceModal } from './BalanceModal';
import { useAccountDeletion } from './useAccountDeletion';
import { legalNoteStyle } from '../parts/legalNoteStyle';
import { legalHeadingStyle } from '../parts/LegalSections';

async function exportData(): Promise<void> {
  try {
    await api.post('/auth/data-export');
    toast.success('Seus dados serão enviados para o e-mail cadastrado em até 48h.');
  } catch (failure) {
    toast.error(serverErrorText(failure, 'Falha ao solicitar exportação. Tente novamente.'));
  }
}

interface RightProps {
  icon: NamedIcon;
  iconLabel: string;
  title: string;
  detail: string;
  danger?: boolean;
  busy?: boolean;
  onPress: () => void;
}

const Right = ({ icon: Icon, iconLabel, title, detail, danger, busy, onPress }: RightProps) => (
  <EdgePressable
    accessibilityLabel={title}
    accessibilityHint={detail}
    busy={busy}
    clicks
    style={[styles.right, danger && styles.dangerRight]}
    onPress={onPress}
  >
    <Icon size={20} color={danger ? colors.error : FIELD_ICON_COLOR} accessibilityLabel={iconLabel} />
    <View style={styles.rightTexts}>
      <Text style={[styles.rightTitle, danger && styles.dangerTitle]}>{title}</Text>
      <Text style={styles.rightDetail}>{keepEmailWhole(detail)}</Text>
    </View>
  </EdgePressable>
);

interface DeletionCodeProps {
  deletion: ReturnType<typeof useAccountDeletion>;
  onShown: () => void;
}

function DeletionCode({ deletion, onShown }: DeletionCodeProps) {
  const { confirmation, isBusy } = deletion;
  return (
    <View style={styles.code} onLayout={onShown}>
      <CodeWells
        autoFocus
        label="Código enviado por SMS para o telefone da conta:"
        {...confirmation.field('code')}
      />
      <Button
        title={isBusy ? 'Excluindo...' : 'Confirmar exclusão definitiva'}
        variant="danger"
        busy={isBusy}
        style={styles.confirm}
        onPress={() => void confirmation.submit()}
      />
    </View>
  );
}

interface DataRightsSectionProps {
  /** There is a field for the code now, which may lie below the window. */
  onCodeShown: () => void;
}

function Rights({ onCodeShown }: DataRightsSectionProps) {
  const deletion = useAccountDeletion();
  return (
    <>
      <Right
        icon={IconUpload}
        iconLabel="Exportar"
        title="Exportar meus dados"
        detail="Receba uma cópia dos seus dados por e-mail em até 48h"
        onPress={() => void exportData()}
      />
      <Right
        icon={IconTrash}
        iconLabel="Lixeira"
        title={deletion.isBusy ? 'Excluindo...' : 'Excluir minha conta'}
        detail="Remove sua conta e dados pessoais permanentemente"
        danger
        busy={deletion.isBusy || deletion.isAsking}
        onPress={() => void deletion.ask()}
      />
      {deletion.isCodeSent && <DeletionCode deletion={deletion} onShown={onCodeShown} />}
      <BalanceModal {...deletion.balanceQuestion} />
    </>
  );
}

/** What the law lets players do with their data by themselves. */
export function DataRightsSection(props: DataRightsSectionProps) {
  // As it was at first: the end of the account signs the player out before the screen goes.
  const [isPlayer] = useState(isSignedIn);
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={[legalHeadingStyle, styles.heading]}>
        Exercer Direitos LGPD
      </Text>
      {isPlayer ? (
        <Rights {...props} />
      ) : (
        <Text style={legalNoteStyle}>Entre na sua conta para exportar ou excluir seus dados.</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: {
    gap: 8,
    marginTop: 24,
    paddingTop: 20,
    borderTopWidth: 1,
    borderTopColor: dark.borderHi,
  },
  heading: { marginBottom: 4 },
  right: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
  },
  dangerRight: { borderColor: 'rgba(248,113,113,0.5)', backgroundColor: '#1D1313' },
  rightTexts: { flex: 1, gap: 1 },
  rightTitle: { color: colors.textPrimary, ...typeset.label, fontWeight: '700' },
  dangerTitle: { color: colors.error },
  rightDetail: { color: dark.textSecond, ...typeset.small },
  code: { gap: 14, marginTop: 10 },
  confirm: { minHeight: 50 },
});
