import { lazy, Suspense } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useAuthStore } from '../../../store/auth.store';
import { useGameStore } from '../../../store/game.store';
import { Text } from '../../../theme/Text';
import { typeset } from '../../../theme/typeset';
import { MATCH_RESULT_TONES, type MatchResultTone } from '../../results/MatchResultSurface';
import { useGameTableState } from '../../session/GameTableProvider';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { summarizeMatchResult } from '../result/matchResultSummary';
import { useTableNow } from '../TableNowProvider';
import { CaptureFeedback } from './CaptureFeedback';

const MomentCaptureButton = lazy(async () => ({
  default: (await import('../../../social/MomentCaptureButton')).MomentCaptureButton,
}));

export function CaptureButton({ style }: { style: StyleProp<ViewStyle> }) {
  const saveMoment = useGameTableState((state) => state.saveMoment);
  const { isPortrait } = useTableLayout();
  return (
    saveMoment && (
      <Suspense fallback={null}>
        <MomentCaptureButton onCapture={saveMoment} iconSize={isPortrait ? 18 : 20} style={style} />
      </Suspense>
    )
  );
}

/** Hangs below the camera, and is in no picture. */
export function CaptureNews() {
  const isShown = useGameTableState(({ saveMoment, capturing }) => saveMoment && !capturing);
  return (
    isShown && (
      <View style={styles.news}>
        <CaptureFeedback />
      </View>
    )
  );
}

const OUTCOMES: Record<MatchResultTone, string> = {
  win: 'Vitória',
  loss: 'Derrota',
  neutral: 'Fim de partida',
};

function Outcome() {
  const { isPortrait } = useTableLayout();
  const { game, own } = useTableNow();
  const result = useGameStore(({ gameResult }) => gameResult);
  const wallet = useAuthStore(({ user }) => user?.wallet);
  const tone = result
    ? summarizeMatchResult({ result, userId: own.userId, fallbackPlayers: game.players, wallet }).tone
    : 'neutral';
  const place = isPortrait ? styles.centre : styles.besideScore;
  return (
    <Text style={[styles.outcome, place, { color: MATCH_RESULT_TONES[tone].title }]}>{OUTCOMES[tone]}</Text>
  );
}

/** Only a picture tells it here: the player has read it on a card. */
export const CaptureOutcome = () =>
  useGameTableState(({ capturing }) => capturing === 'RESULT') && <Outcome />;

const styles = StyleSheet.create({
  news: { position: 'absolute', top: '100%', right: 0, marginTop: 6, alignItems: 'flex-end' },
  outcome: { flex: 1, alignSelf: 'center', ...typeset.row, fontWeight: '800' },
  centre: { textAlign: 'center' },
  // In the middle of a lying table's bar somebody sits.
  besideScore: { marginLeft: 16 },
});
