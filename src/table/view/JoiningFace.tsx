import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SESSION_RELOGIN_MESSAGE } from '../../services/sessionErrors';
import { Button } from '../../theme/Button';
import { LiveText } from '../../theme/LiveText';
import { isTablet } from '../../theme/scale';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { exitToLobby } from '../session/ends/leaveTable';
import { useGameTable, useGameTableState } from '../session/GameTableProvider';
import { tableTimeout } from '../session/tableGuards';
import { JoinCard } from './JoinCard';
import { useTableLayout } from './layout/TableLayoutProvider';
import { CancelledNotice, FfaLeftNotice } from './modals/TableNotices';
import { useJoinProblem } from './useJoinProblem';

function JoinProblem() {
  const table = useGameTable();
  const problem = useJoinProblem();
  return (
    <View style={problem && styles.problem}>
      <LiveText text={problem?.text} style={styles.text} />
      {problem?.retry && <Button {...problem.retry} />}
      {problem && <Button variant="quiet" title="Voltar" onPress={() => exitToLobby(table)} />}
    </View>
  );
}

/** A card that flashes by would only hold the table up. */
const USUAL_WAY_MS = 400;

/** On the way to the table, until its first state is here. */
export function JoiningFace() {
  const sessionExpired = useGameTableState((state) => state.sessionExpired);
  const { isPortrait } = useTableLayout();
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = tableTimeout(() => setIsLate(true), USUAL_WAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <>
      <ScrollView
        alwaysBounceVertical={false}
        contentContainerStyle={[styles.content, !isPortrait && styles.beside]}
      >
        {sessionExpired ? (
          <Text accessibilityRole="alert" style={styles.title}>
            {SESSION_RELOGIN_MESSAGE}
          </Text>
        ) : (
          <>
            {isLate && <JoinCard />}
            <JoinProblem />
          </>
        )}
      </ScrollView>
      <CancelledNotice />
      <FfaLeftNotice />
    </>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingVertical: 16 },
  title: { color: colors.textPrimary, ...typeset.title, textAlign: 'center' },
  beside: { flexDirection: 'row' },
  problem: {
    width: '92%',
    maxWidth: isTablet ? 620 : 320,
    flexShrink: 1,
    gap: 13,
    padding: 20,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
  },
  text: { color: dark.textMid, ...typeset.text, textAlign: 'center' },
});
