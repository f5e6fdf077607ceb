import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { routeShowsTournamentBar } from '../../frame/bottomNavRoutes';
import { useFocusedRoute } from '../../frame/useFocusedRoute';
import { openRoute } from '../../navigation/navigationRef';
import { deviceTimeOf } from '../../store/serverTime';
import { useTournamentStore, type ActiveTournament } from '../../store/tournament.store';
import { EdgePressable } from '../../theme/EdgePressable';
import { MovingView } from '../../theme/motion/MovingView';
import { usePulse } from '../../theme/motion/usePulse';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { minutesAndSeconds } from '../../utils/clockTexts';
import { hasStarted, type TournamentBarPhase } from './tournamentBarPhase';
import { FloatingBar } from '../parts/FloatingBar';
import { LeaveTournamentButton } from './LeaveTournamentButton';
import { useTournamentBarTracking } from './useTournamentBarTracking';

/** Alone, so that a second that passes draws nothing else anew. */
function Countdown({ before, to }: { before: string; to: string }) {
  return before + minutesAndSeconds(useSecondsUntil(deviceTimeOf(Date.parse(to))));
}

function Status({ phase, startsAt }: { phase: TournamentBarPhase | null; startsAt: string }) {
  switch (phase?.kind) {
    case 'pre_start':
      return <Countdown before="Começa em " to={startsAt} />;
    case 'match_ready':
      return <Countdown before="PARTIDA PRONTA · " to={phase.deadlineAt} />;
    case 'waiting_round':
      return 'Aguardando próxima rodada';
    case 'in_progress':
      return 'Em andamento';
    default:
      return 'Toque para abrir';
  }
}

/** The table waits for the player. */
function ReadyFrame() {
  const pulse = usePulse();
  return <MovingView ref={pulse.ref} style={[styles.readyFrame, pulse.style]} />;
}

function EnrolmentBar({ enrolment }: { enrolment: ActiveTournament }) {
  const phase = useTournamentBarTracking(enrolment);
  const route = useFocusedRoute();
  const isLow = useIsLowWindow();
  const isNarrow = useIsNarrowWindow();
  if (!routeShowsTournamentBar(route?.name)) return null;

  const { entryFee, startsAt, tournamentId, tournamentName } = enrolment;
  const hasBegun = phase !== null && phase.kind !== 'pre_start';
  const isReady = phase?.kind === 'match_ready';
  return (
    <FloatingBar layer="tournamentBar" above={isLow ? 6 : 15} style={[styles.bar, isLow && styles.lowBar]}>
      {isReady && <ReadyFrame />}
      <EdgePressable
        clicks
        style={styles.room}
        onPress={() => openRoute('TournamentWaiting', { tournamentId, tournamentName, startsAt, entryFee })}
      >
        {/* There the time left would be cut. */}
        {!isNarrow && (
          <Image
            source={require('../../../assets/images/trofeu.png')}
            accessible={false}
            style={styles.trophy}
          />
        )}
        <View style={[styles.texts, isLow && styles.textsInRow]}>
          <Text numberOfLines={1} style={styles.name}>
            {tournamentName}
          </Text>
          <Text numberOfLines={1} style={[styles.status, isReady && styles.readyStatus]}>
            <Status phase={phase} startsAt={startsAt} />
          </Text>
        </View>
      </EdgePressable>
      <LeaveTournamentButton
        tournamentId={tournamentId}
        entryFee={entryFee}
        hasBegun={hasBegun}
        // What becomes of the fee has to be known first.
        disabled={isReady || (phase === null && hasStarted(enrolment))}
        hitSlop={4}
        style={styles.leave}
      >
        <Text style={styles.leaveText}>{hasBegun ? 'Desistir' : 'Sair'}</Text>
      </LeaveTournamentButton>
    </FloatingBar>
  );
}

/** Keeps the tournament that the player is enrolled in with them, from screen to screen and over a restart. */
export function GlobalTournamentBar() {
  const enrolment = useTournamentStore((state) => state.activeTournament);
  useEffect(() => void useTournamentStore.getState().loadFromStorage(), []);
  return enrolment && <EnrolmentBar key={enrolment.tournamentId} enrolment={enrolment} />;
}

const styles = StyleSheet.create({
  bar: { height: 62, flexDirection: 'row', alignItems: 'center', gap: 10, paddingRight: 10 },
  readyFrame: {
    ...StyleSheet.absoluteFill,
    margin: -1,
    borderRadius: 16,
    borderWidth: 2,
    borderColor: colors.primaryLight,
    pointerEvents: 'none',
  },
  room: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 12 },
  trophy: { width: 30, height: 30 },
  texts: { flex: 1 },
  // Leaves the screen of a phone that lies some room.
  lowBar: { height: 44 },
  textsInRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1, ...typeset.label, fontWeight: '700', color: dark.text },
  status: { ...typeset.hint, fontVariant: ['tabular-nums'], color: dark.textQuiet },
  readyStatus: { fontWeight: '700', color: colors.primaryLight },
  leave: {
    height: 36,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.2)',
  },
  leaveText: { ...typeset.hint, fontWeight: '600', color: colors.textSecondary },
});
