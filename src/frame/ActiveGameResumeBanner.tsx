import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { RouteName } from '../navigation/routes';
import { navigateToGameFromUserPrompt } from '../services/activeGameNavigation';
import { subscribeActiveGamePoll, type ActiveGame } from '../services/activeGamePoll';
import { resumingPlayerId, shouldShowActiveGameResumeBanner } from '../services/activeGameRules';
import { useAuthStore } from '../store/auth.store';
import { sfx } from '../theme/sound/sfx';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';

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

  const returnToTable = () => {
    sfx.buttonClick();
    navigateToGameFromUserPrompt(game.id);
  };

  return (
    <View style={styles.row}>
      <View style={styles.card}>
        <Text style={styles.text}>Você tem uma partida em andamento</Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Voltar à mesa"
          hitSlop={4}
          onPress={returnToTable}
        >
          {({ pressed }) => (
            <View style={pressed ? styles.pressed : styles.edge}>
              <LinearGradient colors={['#1A8747', '#0E6A33']} style={styles.button}>
                <Text style={styles.label}>Voltar à mesa</Text>
              </LinearGradient>
            </View>
          )}
        </Pressable>
      </View>
    </View>
  );
}

const EDGE = 2;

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
  text: { flex: 1, fontSize: 14, lineHeight: 18, fontWeight: '700', color: dark.text },
  edge: { paddingBottom: EDGE, borderRadius: 10, backgroundColor: '#05391B' },
  pressed: { paddingTop: EDGE, opacity: 0.8 },
  button: {
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 10,
    borderTopWidth: 1,
    borderTopColor: 'rgba(255,255,255,0.35)',
  },
  label: { fontSize: 15, lineHeight: 20, fontWeight: '700', color: '#fff' },
});
