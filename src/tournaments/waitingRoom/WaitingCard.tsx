import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { deviceTimeOf } from '../../store/serverTime';
import { FeltBand } from '../../theme/FeltBand';
import { LiveText } from '../../theme/LiveText';
import { Panel } from '../../theme/Panel';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { useTimeFact } from '../../theme/useTimeFact';
import { counted } from '../../utils/counted';
import { showAdvancedWaitingNextRound, waitingRoomStatusLine } from './waitingRoomStatus';
import { finishedTablesText } from './waitingRoomTexts';
import { FinishedTables } from './FinishedTables';
import { WaitingRoomCountdown } from './WaitingRoomCountdown';
import type { WaitingRoom } from './useWaitingRoom';

/** Where the two tiles of a match would lie. */
const EmptyPlaces = () => (
  <FeltBand
    aria-hidden
    importantForAccessibility="no-hide-descendants"
    style={[styles.felt, useIsLowWindow() && styles.lowFelt]}
  >
    {[0, 1].map((place) => (
      <View key={place} style={styles.place}>
        <View style={styles.placeGroove} />
      </View>
    ))}
  </FeltBand>
);

function StatusLine({ startsAt, tablesInProgress }: Pick<WaitingRoom, 'startsAt' | 'tablesInProgress'>) {
  const line = useTimeFact(() =>
    waitingRoomStatusLine(Date.now() - deviceTimeOf(startsAt), tablesInProgress),
  );
  return <LiveText text={line} style={[styles.strong, styles.onlyLine]} />;
}

const CARDS: Record<WaitingRoom['card'], (room: WaitingRoom) => ReactNode> = {
  over: ({ ending }) => (
    <>
      <EmptyPlaces />
      <LiveText text={ending} style={styles.ending} />
    </>
  ),
  bye: ({ byeRound, tablesInProgress }) => (
    <>
      <Text accessibilityRole="header" style={[styles.title, styles.good]}>
        VOCÊ AVANÇOU AUTOMATICAMENTE
      </Text>
      <Text style={styles.strong}>{`Você recebeu um BYE na rodada ${byeRound}.`}</Text>
      {showAdvancedWaitingNextRound(tablesInProgress) && (
        <Text style={styles.quiet}>
          Aguardando a próxima rodada — avisaremos quando sua partida estiver pronta.
        </Text>
      )}
    </>
  ),
  advanced: ({ round, roundLabel, tablesInProgress }) =>
    round && (
      <>
        <Text accessibilityRole="header" style={[styles.title, styles.good]}>
          VOCÊ AVANÇOU
        </Text>
        {showAdvancedWaitingNextRound(tablesInProgress) && (
          <Text style={[styles.strong, styles.close]}>Aguardando a próxima rodada</Text>
        )}
        <Text style={styles.round}>{roundLabel?.toUpperCase()}</Text>
        <FinishedTables {...round} />
        <Text style={styles.strong}>{finishedTablesText(round)}</Text>
        <Text style={styles.line}>
          {`${round.gamesInProgress} em andamento · ${counted(round.playersRemaining, 'jogador restante', 'jogadores restantes')}`}
        </Text>
        <Text style={styles.quiet}>
          Assim que todos terminarem, sua próxima partida será criada automaticamente.
        </Text>
      </>
    ),
  lost: () => (
    <>
      <Text accessibilityRole="header" style={[styles.title, styles.bad]}>
        VOCÊ FOI ELIMINADO
      </Text>
      <Text style={styles.quiet}>Sua mesa terminou. Só o vencedor da mesa avança.</Text>
    </>
  ),
  tables: ({ round, roundLabel }) =>
    round && (
      <>
        <Text accessibilityRole="header" style={styles.title}>
          AGUARDANDO AS MESAS
        </Text>
        <Text style={styles.round}>{roundLabel?.toUpperCase()}</Text>
        <FinishedTables {...round} />
        <Text style={styles.strong}>{finishedTablesText(round)}</Text>
        <Text style={styles.quiet}>Só quem vence a própria mesa avança, mesmo com empate em 0 pontos.</Text>
      </>
    ),
  countdown: ({ startsAt }) => <WaitingRoomCountdown startsAt={startsAt} />,
  starting: (room) => <StatusLine {...room} />,
};

/** What the player waits for. */
export const WaitingCard = ({ room }: { room: WaitingRoom }) => (
  <Panel style={[styles.card, !useIsLowWindow() && styles.highCard, room.card === 'over' && styles.overCard]}>
    {CARDS[room.card](room)}
  </Panel>
);

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingHorizontal: 16 },
  // Whatever it says next, the page below stays where it is.
  highCard: { minHeight: 201, justifyContent: 'center' },
  overCard: { minHeight: 0, padding: 0, paddingHorizontal: 0 },
  felt: { alignSelf: 'stretch', height: 116, gap: 4 },
  lowFelt: { height: 64 },
  place: {
    width: 89,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(232,239,234,0.5)',
  },
  placeGroove: { width: 1.5, height: 32, backgroundColor: 'rgba(232,239,234,0.35)' },
  ending: {
    padding: 20,
    paddingTop: 18,
    color: dark.text,
    ...typeset.money,
    lineHeight: 25,
    fontWeight: '600',
    textAlign: 'center',
  },
  title: { color: dark.text, ...typeset.title, textAlign: 'center' },
  good: { color: '#4ADE80' },
  bad: { color: colors.error },
  round: {
    marginTop: 4,
    color: dark.textSecond,
    ...typeset.small,
    fontWeight: '700',
    letterSpacing: 0.8,
    textAlign: 'center',
  },
  strong: { marginTop: 10, color: dark.text, ...typeset.label, fontWeight: '600', textAlign: 'center' },
  close: { marginTop: 3 },
  onlyLine: { marginVertical: 14 },
  line: { marginTop: 3, color: dark.textQuiet, ...typeset.hint, textAlign: 'center' },
  quiet: { marginTop: 8, color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
});
