import { memo, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconSettings } from '../../theme/icons';
import { FadeIn } from '../../theme/motion/FadeIn';
import { isTablet } from '../../theme/scale';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { PedravoxRulesModal } from '../PedravoxRulesModal';
import { useGameTable } from '../session/GameTableProvider';
import { useTableLayout } from './layout/TableLayoutProvider';
import { CaptureButton, CaptureNews, CaptureOutcome } from './moments/CaptureControls';
import { FfaScoreBox } from './seats/FfaScoreBox';
import { ScoreBox } from './seats/ScoreBox';
import { TABLE_LAYERS } from './tableLayers';
import { useTableNow } from './TableNowProvider';

interface BarButtonProps {
  label: string;
  onPress: () => void;
  children: ReactNode;
}

function BarButton({ label, onPress, children }: BarButtonProps) {
  const { isPortrait } = useTableLayout();
  return (
    <EdgePressable
      accessibilityLabel={label}
      hitSlop={4}
      clicks
      onPress={onPress}
      style={[styles.button, isPortrait ? styles.round : styles.square]}
    >
      {children}
    </EdgePressable>
  );
}

function Score() {
  const { game, ownTeam, isFfa, isFourPlayer, duo } = useTableNow();
  const { isPortrait: compact } = useTableLayout();
  const { targetScore, matchScores, roundNumber, players } = game;
  if (isFfa)
    return (
      <FfaScoreBox
        targetScore={targetScore}
        roundNumber={roundNumber}
        seats={players.length}
        compact={compact}
      />
    );
  return (
    <ScoreBox
      is4Player={isFourPlayer && !duo}
      myScore={matchScores[ownTeam] ?? 0}
      oppScore={matchScores[ownTeam === 1 ? 2 : 1] ?? 0}
      targetScore={targetScore}
      compact={compact}
    />
  );
}

interface RulesProps {
  visible: boolean;
  onClose: () => void;
}

const RulesModal = memo(PedravoxRulesModal);

function Rules(props: RulesProps) {
  const { isFfa, duo } = useTableNow();
  return <RulesModal {...props} focus={(isFfa && 'ffa') || (duo && 'duo') || '1v1'} />;
}

/** Over the upper edge of the table: the score, the rules and the settings. */
export function TableTopBar() {
  const { state } = useGameTable();
  const { topInset, isPortrait } = useTableLayout();
  const [rulesOpen, setRulesOpen] = useState(false);
  return (
    <FadeIn style={[styles.bar, { paddingTop: Math.max(4, topInset) }]}>
      <Score />
      <CaptureOutcome />
      <View style={styles.buttons}>
        <CaptureButton style={[styles.button, isPortrait ? styles.round : styles.square]} />
        <BarButton label="Como jogar" onPress={() => setRulesOpen(true)}>
          <Text style={styles.questionMark}>?</Text>
        </BarButton>
        <BarButton label="Configurações" onPress={() => state.setState({ settingsOpen: true })}>
          <IconSettings size={isTablet ? 32 : 20} />
        </BarButton>
        <CaptureNews />
      </View>
      <Rules visible={rulesOpen} onClose={() => setRulesOpen(false)} />
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    zIndex: TABLE_LAYERS.topBar,
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    pointerEvents: 'box-none',
  },
  buttons: { flexDirection: 'row', gap: 8 },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
  round: isTablet ? { width: 60, height: 60, borderRadius: 30 } : { width: 40, height: 40, borderRadius: 20 },
  square: { width: isTablet ? 76 : 44, height: isTablet ? 76 : 44, borderRadius: 10 },
  questionMark: { color: colors.textPrimary, fontSize: isTablet ? 28 : 18, fontWeight: '700' },
});
