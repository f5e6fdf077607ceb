import { useId } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { deviceTimeOf } from '../../store/serverTime';
import { Button } from '../../theme/Button';
import { useLostFocus } from '../../theme/dialogs/useLostFocus';
import { FeltBand } from '../../theme/FeltBand';
import { IconTick } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { LiveText } from '../../theme/LiveText';
import { GrowingTexts, Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { minutesAndSeconds } from '../../utils/clockTexts';
import { CountdownTile } from '../parts/CountdownTile';
import { roundLineOf, type MatchCall } from './matchCall';

/** Windows below this height have no room for the large time. */
const SMALL_PHONE = 640;

/** Draws itself anew every second, and nothing else with it. */
function TimeLeft({ deadlineAt }: Pick<MatchCall, 'deadlineAt'>) {
  const seconds = useSecondsUntil(deviceTimeOf(Date.parse(deadlineAt ?? '')));
  const text = deadlineAt ? minutesAndSeconds(seconds) : '--:--';
  return useWindowDimensions().height < SMALL_PHONE ? (
    <CountdownTile text={text} width={132} height={66} fontSize={34} groove={[14, 9]} />
  ) : (
    <CountdownTile text={text} width={168} height={84} fontSize={44} groove={[20, 13]} />
  );
}

const Seats = ({ confirmed = 0, seats = 4 }: Pick<MatchCall, 'confirmed' | 'seats'>) => (
  <>
    <Text style={styles.rival}>{`${confirmed}/${seats} confirmaram`}</Text>
    <View style={styles.seats}>
      {Array.from({ length: seats }, (_, seat) =>
        seat < confirmed ? (
          <IvoryTile key={seat} edgeRight={0.75} edgeBelow={1.5} style={styles.seat} />
        ) : (
          <View key={seat} style={[styles.seat, styles.freeSeat]} />
        ),
      )}
    </View>
  </>
);

const Opponent = ({ opponentName, pairs }: Pick<MatchCall, 'opponentName' | 'pairs'>) =>
  pairs ? (
    <Text numberOfLines={2} style={styles.rival}>
      {pairs}
    </Text>
  ) : opponentName ? (
    <Text numberOfLines={1} style={styles.rival}>
      <Text style={styles.versus}>vs </Text>
      {opponentName}
    </Text>
  ) : (
    <Text style={[styles.rival, styles.nobody]}>Adversário em breve</Text>
  );

function kindOf({ isForFour, pairs }: MatchCall): string {
  if (pairs) return 'TORNEIO DE DUPLAS';
  return `TORNEIO INDIVIDUAL ${isForFour ? '4P' : '2P'}`;
}

function whatToDo({ isConfirmed, isForFour, pairs }: MatchCall): string {
  if (isConfirmed) return isForFour || pairs ? 'Aguardando os outros jogadores…' : 'Aguardando o adversário…';
  return isForFour ? 'Entre antes do tempo acabar.' : 'Entre antes do tempo acabar para não perder por W.O.';
}

/** Takes the place of the button that was pressed, and the focus with it. */
function Ready() {
  const id = useId();
  useLostFocus(id);
  return (
    <View id={id} style={styles.ready}>
      <IconTick size={18} color="#6BE795" strokeWidth={3} />
      <Text style={styles.readyText}>VOCÊ ESTÁ PRONTO</Text>
    </View>
  );
}

interface MatchCallCardProps {
  call: MatchCall;
  titleId: string;
  isBusy: boolean;
  onEnter: () => void;
}

export function MatchCallCard({ call, titleId, isBusy, onEnter }: MatchCallCardProps) {
  const isLying = useIsLowWindow();
  const isLow = useIsLowWindow(SMALL_PHONE);
  const isNarrow = useIsNarrowWindow();
  const lines = [call.tournamentName, roundLineOf(call)].filter(Boolean);
  return (
    <View style={isLying && styles.lying}>
      {/* The way in must not slip below the edge. */}
      <GrowingTexts value={!isLow}>
        <View style={[styles.head, isLying && styles.half]}>
          <Text style={styles.kicker}>{kindOf(call)}</Text>
          <Text
            id={titleId}
            accessibilityRole="header"
            style={[styles.title, isNarrow && styles.narrowTitle]}
          >
            SUA PARTIDA ESTÁ PRONTA
          </Text>
          <View style={styles.place}>
            {lines.map((line) => (
              <Text key={line} numberOfLines={1} style={styles.line}>
                {line}
              </Text>
            ))}
          </View>
          {call.isForFour ? <Seats {...call} /> : <Opponent {...call} />}
        </View>
      </GrowingTexts>
      <GrowingTexts value={!isLying}>
        <View style={isLying && styles.half}>
          <FeltBand style={[styles.felt, isLow && styles.lowFelt]}>
            <TimeLeft deadlineAt={call.deadlineAt} />
          </FeltBand>
          <View style={styles.foot}>
            <LiveText text={whatToDo(call)} style={styles.text} />
            {call.isConfirmed ? (
              <Ready />
            ) : (
              <Button
                title="ENTRAR NA PARTIDA"
                accessibilityLabel="Entrar na partida"
                busy={isBusy}
                style={styles.button}
                onPress={onEnter}
              />
            )}
          </View>
        </View>
      </GrowingTexts>
    </View>
  );
}

const styles = StyleSheet.create({
  lying: { flexDirection: 'row' },
  half: { flex: 1, justifyContent: 'center' },
  head: { padding: 16, paddingTop: 20 },
  kicker: {
    ...typeset.tiny,
    fontWeight: '700',
    letterSpacing: 0.8,
    textAlign: 'center',
    color: dark.textSecond,
  },
  title: { ...typeset.title, marginTop: 4, textAlign: 'center', color: dark.text },
  narrowTitle: typeset.money,
  place: { marginTop: 4 },
  line: { ...typeset.row, fontWeight: '600', textAlign: 'center', color: dark.textSecond },
  rival: {
    ...typeset.money,
    marginTop: 12,
    fontWeight: '700',
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
    color: dark.text,
  },
  versus: { fontWeight: '400', color: dark.textSecond },
  nobody: { fontWeight: '400', color: '#A9BDB1' },
  seats: { flexDirection: 'row', justifyContent: 'center', gap: 5, marginTop: 8 },
  seat: { width: 13, height: 23, borderRadius: 3 },
  freeSeat: { borderWidth: 1.5, borderStyle: 'dashed', borderColor: 'rgba(220,230,221,0.5)' },
  felt: {
    paddingTop: 18,
    paddingBottom: 21,
    borderTopWidth: 1,
    borderTopColor: 'rgba(255,236,190,0.16)',
  },
  lowFelt: { paddingTop: 10, paddingBottom: 13 },
  foot: { paddingTop: 16, paddingHorizontal: 20, paddingBottom: 20, gap: 14 },
  text: { ...typeset.note, textAlign: 'center', color: dark.textMid },
  button: { height: 50, paddingVertical: 0, paddingHorizontal: 8 },
  ready: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(34,197,94,0.5)',
    backgroundColor: 'rgba(34,197,94,0.14)',
  },
  readyText: { ...typeset.label, fontWeight: '700', letterSpacing: 0.5, color: '#6BE795' },
});
