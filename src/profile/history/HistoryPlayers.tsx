import { StyleSheet, View } from 'react-native';
import { RowGroup } from '../../theme/RowGroup';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { HistoryPlayer } from './matchHistory';
import { NicknameWithVerified } from '../parts/NicknameWithVerified';

interface PlayerLineProps {
  player: HistoryPlayer | null;
  points?: number;
}

function PlayerLine({ player, points }: PlayerLineProps) {
  const name = player ? player.name || 'Jogador' : '—';
  const initial = player && [...name][0].toUpperCase();
  return (
    <View
      accessible
      accessibilityLabel={points === undefined ? undefined : `${name}: ${points}`}
      style={styles.line}
    >
      <View style={styles.disc}>
        <Text aria-hidden style={styles.initial}>
          {initial}
        </Text>
      </View>
      <NicknameWithVerified
        name={name}
        verified={player?.isVerified}
        textStyle={styles.name}
        style={styles.player}
      />
      {points !== undefined && <Text style={styles.points}>{points}</Text>}
    </View>
  );
}

interface HistoryPlayersProps {
  title: string;
  players: readonly (HistoryPlayer | null)[];
  /** In the order of the players. */
  points?: readonly number[];
}

export const HistoryPlayers = ({ title, players, points }: HistoryPlayersProps) =>
  players.length > 0 ? (
    <RowGroup title={title}>
      {players.map((player, index) => (
        <PlayerLine key={index} player={player} points={points?.[index]} />
      ))}
    </RowGroup>
  ) : null;

const styles = StyleSheet.create({
  line: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
  },
  disc: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#26332E',
  },
  initial: { color: dark.textQuiet, ...typeset.small, fontWeight: '800' },
  player: { flexGrow: 1 },
  name: { ...typeset.label, fontWeight: '600' },
  points: { color: colors.textPrimary, ...typeset.money, fontWeight: '800', fontVariant: ['tabular-nums'] },
});
