import { StyleSheet, View } from 'react-native';
import type { SettingsSectionProps } from '../frame/settingsSections';
import { isIosWebDevice } from '../platform/browserPush';
import { useSettingsStore } from '../store/settings.store';
import { GradientToggle } from '../theme/fields/GradientToggle';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { userMessageForActivationOutcome, type PushActivationOutcome } from './activationOutcome';
import { pushStatus, type PushStatus } from './devicePush.web';
import { useNotificationSwitch } from './parts/useNotificationSwitch';

const CLOSED: Record<Exclude<PushStatus, 'ready'>, { text: string; caption: string }> = {
  unsupported: {
    text: 'Não disponível neste dispositivo',
    caption: isIosWebDevice() ? 'No iPhone, adicione o Pedravox à Tela de Início.' : '',
  },
  denied: {
    text: 'Bloqueadas no navegador',
    caption: 'Libere as notificações nas configurações do site.',
  },
  unavailable: { text: 'Indisponível no momento', caption: '' },
};

const NOTIFICATIONS_HINT = 'Receba avisos quando houver mais jogadores online.';
const ON_ELSEWHERE = 'Ativas em outro dispositivo. Toque para ativar neste.';

const textOfSuccess = (outcome: PushActivationOutcome) =>
  outcome.kind === 'activated' ? (userMessageForActivationOutcome(outcome) ?? '') : '';

/** The browser's; phones have their own. */
export function NotificationSettings({ rowStyle, labelStyle }: SettingsSectionProps) {
  const { isActive, isBusy, message, change } = useNotificationSwitch(textOfSuccess);
  const isWanted = useSettingsStore((settings) => settings.notificationsEnabled);
  const status = pushStatus();
  const closed = status === 'ready' ? null : CLOSED[status];
  const caption = closed?.caption ?? (isWanted && !isActive ? ON_ELSEWHERE : NOTIFICATIONS_HINT);
  return (
    <View style={styles.section}>
      <View style={rowStyle}>
        <Text style={labelStyle}>Notificações:</Text>
        {closed ? (
          <Text style={styles.status}>{closed.text}</Text>
        ) : (
          <GradientToggle
            kind="notifications"
            accessibilityLabel="Notificações"
            disabled={isBusy}
            value={isActive}
            onValueChange={change}
          />
        )}
      </View>
      {message !== '' ? (
        <Text accessibilityRole="alert" style={styles.message}>
          {message}
        </Text>
      ) : (
        caption !== '' && <Text style={styles.caption}>{caption}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 6 },
  status: {
    width: 124,
    minHeight: 44,
    paddingVertical: 4,
    color: dark.textQuiet,
    ...typeset.hint,
    fontWeight: '600',
    textAlign: 'right',
  },
  message: { marginBottom: 14, color: colors.warning, ...typeset.small, fontWeight: '600' },
  caption: { marginBottom: 14, color: dark.textQuiet, ...typeset.small },
});
