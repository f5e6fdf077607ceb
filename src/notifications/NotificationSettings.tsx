import { StyleSheet, View } from 'react-native';
import type { SettingsSectionProps } from '../frame/settingsSections';
import { useSingleRequest } from '../forms/useSingleRequest';
import { api } from '../services/api';
import { Button } from '../theme/Button';
import { GradientToggle } from '../theme/fields/GradientToggle';
import { IconBell } from '../theme/icons';
import { Text } from '../theme/Text';
import { colors } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { asRecord, asText } from '../utils/readFields';
import { serverErrorText } from '../utils/serverErrorText';
import { areAppNotificationsActive } from './appNotifications';
import { useNotificationSwitch } from './parts/useNotificationSwitch';

/** Asks the service for a notification. Gives what the player is told. */
async function requestTestPushFromBackend(): Promise<string> {
  if (!(await areAppNotificationsActive())) return 'Ative as notificações antes de testar.';
  const { data } = await api.post<unknown>('/notifications/test-push', undefined, { tellsOwnErrors: true });
  return asText(asRecord(data).message) ?? 'Notificação enviada. Verifique seu aparelho.';
}

/** The phone's; browsers have their own. */
export function NotificationSettings({ rowStyle, labelStyle }: SettingsSectionProps) {
  const { isActive, isBusy, message, setMessage, change } = useNotificationSwitch();
  const { isBusy: isTesting, run } = useSingleRequest();

  const test = () =>
    run(
      async () => {
        setMessage('');
        setMessage(await requestTestPushFromBackend());
      },
      (failure) => setMessage(serverErrorText(failure, 'Não foi possível enviar a notificação de teste.')),
    );

  return (
    <View style={styles.section}>
      <View style={rowStyle}>
        <Text style={labelStyle}>Notificações:</Text>
        <GradientToggle
          kind="notifications"
          accessibilityLabel="Notificações"
          disabled={isBusy}
          value={isActive}
          onValueChange={change}
        />
      </View>
      <Button
        variant="quiet"
        title={isTesting ? 'Enviando…' : 'Testar notificações'}
        accessibilityLabel="Testar notificações"
        before={!isTesting && <IconBell size={16} color="#FACC15" />}
        disabled={isTesting}
        style={styles.test}
        textStyle={styles.testText}
        onPress={() => void test()}
      />
      {message !== '' && (
        <Text accessibilityRole="alert" style={styles.hint}>
          {message}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 6 },
  test: {
    minHeight: 44,
    gap: 6,
    paddingVertical: 8,
    borderRadius: 10,
    borderColor: 'rgba(28,187,61,0.3)',
    backgroundColor: 'rgba(28,187,61,0.12)',
  },
  testText: { color: '#E5FFE5', ...typeset.row, fontWeight: '600' },
  hint: { color: colors.warning, ...typeset.small, fontWeight: '600' },
});
