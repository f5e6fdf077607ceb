import Clock from 'lucide-react-native/icons/clock';
import { StyleSheet, View } from 'react-native';
import { deviceTimeOf } from '../../store/serverTime';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { startReminderHint, waitingCountdownText } from './waitingRoomTexts';
import { CountdownTile } from '../parts/CountdownTile';

const HOUR_S = 3600;
const LAST_SECONDS = 60;

/** In the device's zone, as on the tournament's card. */
const startFormat = new Intl.DateTimeFormat('pt-BR', { hour: '2-digit', minute: '2-digit' });

function TimeLeft({ seconds }: { seconds: number }) {
  const isNarrow = useIsNarrowWindow();
  const isLying = useIsLowWindow();
  const text = waitingCountdownText(seconds);
  // The chat stands beside it.
  if (isLying)
    return seconds >= HOUR_S ? (
      <CountdownTile text={text} width={216} height={72} fontSize={36} groove={[18, 11]} />
    ) : (
      <CountdownTile
        text={text}
        width={168}
        height={84}
        fontSize={44}
        groove={[20, 13]}
        color={seconds <= LAST_SECONDS ? ivory.prize : undefined}
      />
    );
  const tile = { text, height: 88 };
  if (seconds >= HOUR_S)
    return isNarrow ? (
      <CountdownTile {...tile} width={256} fontSize={42} groove={[23, 16]} />
    ) : (
      <CountdownTile {...tile} width={288} fontSize={48} groove={[21, 14]} />
    );
  return seconds <= LAST_SECONDS ? (
    <CountdownTile {...tile} width={248} fontSize={64} groove={[17, 7]} color={ivory.prize} />
  ) : (
    <CountdownTile {...tile} width={248} fontSize={56} groove={[18, 10]} />
  );
}

/** Until the tournament begins. */
export function WaitingRoomCountdown({ startsAt }: { startsAt: number }) {
  const seconds = useSecondsUntil(deviceTimeOf(startsAt));
  const hint = startReminderHint(seconds);
  return (
    <>
      <Text style={[styles.label, !hint && styles.alone]}>Começa em</Text>
      <Text style={styles.hint}>{hint}</Text>
      <View style={styles.time}>
        <TimeLeft seconds={seconds} />
      </View>
      <View style={styles.start}>
        <Clock aria-hidden size={16} color={dark.textSecond} strokeWidth={2.2} />
        <Text style={styles.startText}>{startFormat.format(startsAt)}</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  label: { color: dark.textQuiet, ...typeset.label, fontWeight: '600' },
  // In the middle of both lines.
  alone: { transform: [{ translateY: 9 }] },
  // Keeps its line: the page below must not move for it.
  hint: {
    minHeight: typeset.hint.lineHeight,
    marginTop: 1,
    color: '#FCD34D',
    ...typeset.hint,
    fontWeight: '600',
    textAlign: 'center',
  },
  time: { marginTop: 10, marginBottom: 3 },
  start: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 11 },
  startText: { color: dark.textQuiet, ...typeset.label, fontWeight: '600', fontVariant: ['tabular-nums'] },
});
