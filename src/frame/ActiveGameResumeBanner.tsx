import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteName } from '../navigation/routes';
import { navigateToGameFromUserPrompt } from '../services/activeGameNavigation';
import { subscribeActiveGamePoll, type ActiveGame } from '../services/activeGamePoll';
import { resumingPlayerId, shouldShowActiveGameResumeBanner } from '../services/activeGameRules';
import { useAuthStore } from '../store/auth.store';
import { Button } from '../theme/Button';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';

function useActiveGame(): ActiveGame | null {
  const playerId = useAuthStore(({ user }) => resumingPlayerId(user));
  const [game, setGame] = useState<ActiveGame | null>(null);

  useEffect(() => {
    if (!playerId) return;
    const stop = subscribeActiveGamePoll((result) => setGame(result.game));
    return () => {
      stop();
      setGame(null);
    };
  }, [playerId]);

  return game;
}

/** The way back to the table on the money screens, which no game takes the player away from. */
export function ActiveGameResumeBanner({ routeName }: { routeName: RouteName }) {
  const game = useActiveGame();
  if (!game || !shouldShowActiveGameResumeBanner(game, routeName)) return null;

  return (
    <View style={styles.row}>
      <View style={styles.card}>
        <Text style={styles.text}>Você tem uma partida em andamento</Text>
        <Button
          title="Voltar à mesa"
          variant="play"
          style={styles.button}
          onPress={() => navigateToGameFromUserPrompt(game.id)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 8 },
  card: {
    width: '100%',
    maxWidth: 520,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  text: { flex: 1, ...typeset.row, fontWeight: '700', color: dark.text },
  button: { height: 44, paddingVertical: 0, paddingHorizontal: 14 },
});
