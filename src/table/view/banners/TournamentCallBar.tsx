import { StyleSheet } from 'react-native';
import { useSingleRequest } from '../../../forms/useSingleRequest';
import { useGameStore } from '../../../store/game.store';
import { EdgePressable } from '../../../theme/EdgePressable';
import { IconTrophy } from '../../../theme/icons';
import { Text } from '../../../theme/Text';
import { colors } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { useOpenCallStore } from '../../../tournaments/openCall.store';
import { goToTournament } from '../../session/ends/goToTournament';
import { useGameTable } from '../../session/GameTableProvider';
import { Countdown } from './Countdown';

/** The tournament that the player has entered calls to its table while they play at this one. */
export function TournamentCallBar() {
  const table = useGameTable();
  const call = useOpenCallStore((state) => state.call);
  const isOver = useGameStore(({ gameResult }) => gameResult !== null);
  const { isBusy, run } = useSingleRequest();
  if (!call || call.gameId === table.gameId || isOver) return null;
  return (
    <EdgePressable
      clicks
      busy={isBusy}
      accessibilityLabel="Sua mesa do torneio está pronta. Entrar"
      hitSlop={{ top: 10, bottom: 10 }}
      style={styles.bar}
      onPress={() => void run(() => goToTournament(table, call.accept))}
    >
      <IconTrophy size={15} strokeWidth={2.4} color={colors.textOnPrimary} />
      <Text numberOfLines={1} style={[styles.text, styles.news]}>
        Sua mesa do torneio está pronta
      </Text>
      <Countdown deadline={call.deadline} style={[styles.text, styles.time]} />
      <Text style={[styles.text, styles.way]}>Entrar</Text>
    </EdgePressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: colors.primaryLight,
  },
  text: { color: colors.textOnPrimary, ...typeset.small, fontWeight: '600' },
  news: { flexShrink: 1 },
  time: { fontWeight: '800', fontVariant: ['tabular-nums'] },
  way: { fontWeight: '800', textDecorationLine: 'underline' },
});
