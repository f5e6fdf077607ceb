import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IosPushInstallModal } from '../../notifications/IosPushInstallModal';
import { useAuthStore } from '../../store/auth.store';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconBell, IconChevronRight } from '../../theme/icons';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { LobbyRoom } from '../lobbyRooms';
import { LiquidityAlertEditor } from './LiquidityAlertEditor';
import { initialAlertChoice, stakesAmong, type AlertChoice } from './liquidityAlertSettings';
import { stakeLabelForShare } from './sharePlayAvailability';
import { useLiquidityAlerts } from './useLiquidityAlerts';

interface LiquidityAlertBarProps {
  rooms: readonly LobbyRoom[];
}

function AlertBar({ rooms }: LiquidityAlertBarProps) {
  const { settings, minutesLeft, isSaving, turnOn, turnOff, needsInstall, closeInstall } =
    useLiquidityAlerts();
  const [choice, setChoice] = useState<AlertChoice | null>(null);
  const isActive = minutesLeft > 0;
  const stakeLabels = stakesAmong(rooms, settings.stakes).map(stakeLabelForShare);

  const title = isActive ? `Avisos ativos por ${minutesLeft} min` : 'Me avise quando alguém quiser jogar';
  const hint = settings.pushActive
    ? 'Avisaremos quando houver demanda nas mesas escolhidas'
    : 'Ative as notificações neste aparelho para receber avisos fora do app';
  const details = isActive ? stakeLabels.join(' • ') : hint;

  const close = () => setChoice(null);
  useCloseOnLeave(() => {
    close();
    closeInstall();
  });
  const closeWhen = async (saving: Promise<boolean>) => {
    if (await saving) close();
  };

  return (
    <>
      <EdgePressable
        accessibilityLabel={`${isActive ? '🟢' : '🔔'} ${title}`}
        clicks
        onPress={() => setChoice(initialAlertChoice(rooms, settings, minutesLeft))}
      >
        <PaintedSurface colors={['#1A2420', dark.card]} style={[styles.face, isActive && styles.activeFace]}>
          {isActive ? <View style={styles.dot} /> : <IconBell size={18} color={dark.textSecond} />}
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.title}>
              {title}
            </Text>
            {details !== '' && (
              <Text numberOfLines={isActive ? 1 : 2} style={styles.details}>
                {details}
              </Text>
            )}
          </View>
          {isActive ? (
            <Text style={styles.edit}>Editar</Text>
          ) : (
            <IconChevronRight size={16} color={dark.textSecond} />
          )}
        </PaintedSurface>
      </EdgePressable>
      <LiquidityAlertEditor
        rooms={rooms}
        choice={choice}
        onChange={setChoice}
        isActive={isActive}
        pushActive={settings.pushActive}
        isSaving={isSaving}
        onSave={(saved) => void closeWhen(turnOn(saved))}
        onTurnOff={() => void closeWhen(turnOff())}
        onClose={close}
        shareLabels={stakeLabels}
      />
      <IosPushInstallModal visible={needsInstall} onClose={closeInstall} />
    </>
  );
}

/** Lets the player be called when somebody wants to play, without a place in the queue. */
export function LiquidityAlertBar({ rooms }: LiquidityAlertBarProps) {
  const userId = useAuthStore((state) => state.user?.id);
  return <AlertBar key={userId} rooms={rooms} />;
}

const styles = StyleSheet.create({
  face: {
    minHeight: 64,
    maxHeight: 88,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  activeFace: { borderColor: 'rgba(34,197,94,0.5)' },
  // In the middle of the bell's place.
  dot: { width: 8, height: 8, marginHorizontal: 5, borderRadius: 4, backgroundColor: dark.greenBright },
  texts: { flex: 1, gap: 2 },
  title: { color: colors.textPrimary, ...typeset.hint, fontWeight: '700' },
  details: { color: dark.textSecond, ...typeset.small },
  edit: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
});
