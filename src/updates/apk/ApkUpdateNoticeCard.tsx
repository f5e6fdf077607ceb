import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { DialogPaint } from '../../theme/dialogs/DialogSurface';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconAlert, IconCheck } from '../../theme/icons';
import { ProgressBar } from '../../theme/ProgressBar';
import { GrowingTexts, Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { WEB_APP_ORIGIN } from '../../utils/buildSettings';
import { apkDirectStatusText, type ApkInstallPhase } from './apkInstallPhase';

const APK_UPDATE_TITLE = 'Nova versão do Pedravox\u00A0disponível';
const APK_UPDATE_INSTALL_HINT =
  'Se o Android pedir, permita instalar apps desta fonte para concluir a atualização.';
const APK_UPDATE_MANDATORY_BROWSER_HINT = `Você também pode jogar pelo navegador em ${new URL(WEB_APP_ORIGIN).hostname}.`;

export interface ApkUpdate {
  phase: ApkInstallPhase;
  onUpdate: () => void;
  onCancel: () => void;
  onBrowser: () => void;
  /** Without it the player cannot go on as before. */
  onClose?: () => void;
}

function Status({ phase }: { phase: ApkInstallPhase }) {
  const text = apkDirectStatusText(phase);
  if (!text) return <Text style={styles.hint}>{APK_UPDATE_INSTALL_HINT}</Text>;
  const hasFailed = phase.kind === 'failed';
  const isDone = phase.kind === 'done';
  return (
    <View style={styles.status}>
      {hasFailed && <IconAlert size={18} color={colors.error} strokeWidth={2.2} style={styles.icon} />}
      {isDone && <IconCheck size={18} color={dark.greenBright} strokeWidth={2.2} style={styles.icon} />}
      <Text style={[styles.statusText, hasFailed && styles.failed, isDone && styles.done]}>{text}</Text>
    </View>
  );
}

const MAIN_BUTTONS: Partial<Record<ApkInstallPhase['kind'], string>> = {
  idle: 'Atualizar',
  'need-permission': 'Permitir instalação',
  failed: 'Tentar de novo',
};

function ApkUpdateActionButtons({ phase, onUpdate, onCancel, onBrowser, onClose }: ApkUpdate) {
  const isLow = useIsLowWindow();
  const place = isLow && styles.inRow;
  const main = MAIN_BUTTONS[phase.kind];
  const isRunning = phase.kind === 'downloading' || phase.kind === 'validating';
  return (
    <View style={[styles.actions, isLow && styles.row, useTapGuard(phase.kind)]}>
      {main && <Button title={main} style={[styles.main, place]} onPress={onUpdate} />}
      {isRunning && <Button title="Cancelar" variant="quiet" silent style={place} onPress={onCancel} />}
      {!isRunning && phase.kind !== 'idle' && (
        <Button title="Abrir página de download" variant="quiet" style={place} onPress={onBrowser} />
      )}
      {!isRunning && onClose && (
        <EdgePressable clicks style={[styles.quiet, place]} onPress={onClose}>
          <Text style={styles.quietText}>Agora não</Text>
        </EdgePressable>
      )}
    </View>
  );
}

interface CardProps {
  isLarge?: boolean;
  isInRow?: boolean;
  children: ReactNode;
}

const Card = ({ isLarge = false, isInRow = false, children }: CardProps) => (
  <View
    accessibilityRole="alert"
    style={[styles.card, isLarge && styles.largeCard, isInRow && styles.cardInRow]}
  >
    <DialogPaint />
    <GrowingTexts value>
      <DialogTitle style={[styles.title, isLarge && typeset.title]}>{APK_UPDATE_TITLE}</DialogTitle>
      {children}
    </GrowingTexts>
  </View>
);

/** Follows a package on its way into the system. */
export const ApkUpdateNoticeCard = ({
  phase,
  isMandatory = false,
  ...actions
}: ApkUpdate & { isMandatory?: boolean }) => (
  <Card isLarge={isMandatory}>
    {isMandatory && (
      <Text style={styles.text}>Para continuar no app, instale a versão mais recente do Pedravox.</Text>
    )}
    <Status phase={phase} />
    {phase.kind === 'downloading' && (
      <ProgressBar
        share={phase.percent / 100}
        height={8}
        accessibilityRole="progressbar"
        accessibilityValue={{ min: 0, max: 100, now: phase.percent }}
        style={styles.progress}
      />
    )}
    {isMandatory && <Text style={styles.hint}>{APK_UPDATE_MANDATORY_BROWSER_HINT}</Text>}
    <ApkUpdateActionButtons phase={phase} {...actions} />
  </Card>
);

/** All that is left of it while the player does something else. */
export function ApkUpdateReopenCard({ onPress }: { onPress: () => void }) {
  const isLow = useIsLowWindow();
  return (
    <Card isInRow={isLow}>
      <View style={!isLow && styles.actions}>
        <Button title="Continuar atualização" variant="quiet" onPress={onPress} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {
    padding: 16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.24)',
    backgroundColor: dark.card,
    overflow: 'hidden',
  },
  cardInRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 10,
  },
  largeCard: { padding: 20, borderColor: dark.borderHi },
  title: { color: dark.text, ...typeset.money, fontWeight: '800' },
  text: { color: dark.textQuiet, ...typeset.text, marginTop: 5 },
  hint: { color: dark.textSecond, ...typeset.hint, marginTop: 10 },
  status: { flexDirection: 'row', gap: 8, marginTop: 5 },
  icon: { flexShrink: 0, marginTop: 1 },
  statusText: {
    flexShrink: 1,
    color: dark.text,
    ...typeset.note,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
  failed: { color: '#FCA5A5' },
  done: { color: '#8FE3AE' },
  progress: { marginTop: 12 },
  actions: { gap: 10, marginTop: 16 },
  row: { flexDirection: 'row-reverse', alignItems: 'center' },
  inRow: { flexGrow: 1, flexShrink: 1, marginBottom: 0, paddingHorizontal: 8 },
  main: { minHeight: 50, marginBottom: 3 },
  quiet: { height: 44, alignItems: 'center', justifyContent: 'center', marginBottom: -8 },
  quietText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
});
