import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { PushActivationError } from '../../notifications/activationOutcome';
import { activateAppNotifications, areAppNotificationsActive } from '../../notifications/appNotifications';
import { toast } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconBell, IconChevronRight } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

const { setNotificationsEnabled } = useTournamentStore.getState();

const warnOf = (failure: unknown) =>
  toast.warning(
    failure instanceof PushActivationError ? failure.message : 'Não foi possível ativar as notificações.',
  );

/** The match may be ready while the player is in another app. */
export function WaitingNotifications() {
  const [isActive, setIsActive] = useState(false);
  const { isBusy, run } = useSingleRequest();

  useEffect(() => {
    let isHere = true;
    areAppNotificationsActive()
      .then((active) => {
        if (!isHere) return;
        setIsActive(active);
        void setNotificationsEnabled(active);
      })
      .catch(() => undefined);
    return () => {
      isHere = false;
    };
  }, []);

  const activate = async () => {
    await activateAppNotifications();
    await setNotificationsEnabled(true);
    setIsActive(true);
    toast.success('Notificações ativadas.');
  };

  if (isActive)
    return (
      <View style={styles.row}>
        <Text style={styles.active}>✓ Notificações ativas</Text>
      </View>
    );
  return (
    <EdgePressable clicks busy={isBusy} style={styles.row} onPress={() => void run(activate, warnOf)}>
      <IconBell size={20} color={colors.primaryLight} strokeWidth={2.1} />
      <View style={styles.texts}>
        <Text style={styles.title}>Ativar notificações</Text>
        <Text style={styles.text}>Avisaremos quando sua partida estiver pronta.</Text>
      </View>
      <IconChevronRight size={18} color="rgba(255,255,255,0.7)" strokeWidth={2.2} />
    </EdgePressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 58,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 20,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  texts: { flex: 1 },
  title: { color: dark.text, ...typeset.row, fontWeight: '700' },
  text: { color: dark.textSecond, ...typeset.small },
  active: { color: '#4ADE80', ...typeset.row, fontWeight: '600' },
});
