import { useEffect, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import type { TournamentOutcome } from '../../navigation/routes';
import { Button } from '../../theme/Button';
import { dialogMaxW, screenScrollStyle } from '../../theme/layout';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { GrowingTexts, Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { joinLastWords } from '../../utils/joinLastWords';
import { tournamentResultView } from './resultView';
import { PlacingCard } from './PlacingCard';
import { ResultDrawing } from './ResultDrawing';

const FADE_MS = 400;

/** Fades and grows in, with a little swing. */
function useResultEntrance() {
  const [opacity] = useState(() => new Animated.Value(0));
  const [scale] = useState(() => new Animated.Value(prefersReducedMotionSync() ? 1 : 0.7));
  useEffect(() => {
    const entrance = Animated.parallel([
      Animated.spring(scale, { toValue: 1, friction: 6, useNativeDriver }),
      Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver }),
    ]);
    entrance.start();
    return () => entrance.stop();
  }, [opacity, scale]);
  return { opacity, transform: [{ scale }] };
}

interface ResultPageProps {
  tournamentId: string;
  outcome: TournamentOutcome;
}

export function ResultPage({ tournamentId, outcome }: ResultPageProps) {
  const view = tournamentResultView(outcome);
  const entrance = useResultEntrance();
  const isLow = useIsLowWindow();
  return (
    <ScrollView style={screenScrollStyle} contentContainerStyle={[styles.page, isLow && styles.lowPage]}>
      <GrowingTexts value={!isLow}>
        <Animated.View style={[styles.column, isLow && styles.row, entrance]}>
          <View style={[styles.outcome, isLow && styles.half]}>
            <ResultDrawing drawing={view.drawing} isChampion={view.isChampion} />
            {view.detail && <Text style={styles.detail}>{joinLastWords(view.detail)}</Text>}
            <Text accessibilityRole="header" style={[styles.title, view.isChampion && styles.champion]}>
              {view.title}
            </Text>
            {view.subtitle && <Text style={styles.subtitle}>{view.subtitle}</Text>}
          </View>
          <View style={isLow ? [styles.half, styles.lowWays] : styles.ways}>
            <PlacingCard {...view} {...outcome} />
            <View style={styles.actions}>
              <Button
                title="VER CHAVEAMENTO"
                onPress={() => openRoute('TournamentBracket', { tournamentId, returnToResult: true })}
              />
              <Button variant="quiet" title="Voltar aos torneios" onPress={() => returnToExistingMain()} />
            </View>
            <Button
              variant="quiet"
              title="Entrar em outro torneio"
              style={styles.another}
              textStyle={styles.anotherText}
              onPress={() => returnToExistingMain({ tab: 'torneios' })}
            />
          </View>
        </Animated.View>
      </GrowingTexts>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    // The gear's.
    paddingTop: 56,
    paddingHorizontal: 24,
    paddingBottom: 24,
  },
  column: { width: '100%', maxWidth: dialogMaxW(680, 360), alignItems: 'center' },
  // On a phone that lies the ways on stand beside the outcome, and both beside the gear.
  lowPage: { paddingTop: 12, paddingRight: 60, paddingBottom: 12 },
  row: { maxWidth: 640, flexDirection: 'row', gap: 24 },
  half: { flex: 1 },
  outcome: { alignItems: 'center' },
  ways: { alignSelf: 'stretch' },
  // Wide enough for a prize; the card's own room above it has no title to part it from.
  lowWays: { flex: 1.45, marginTop: -16 },
  detail: { marginBottom: 8, color: dark.textQuiet, ...typeset.note, textAlign: 'center' },
  title: { color: dark.text, ...typeset.page, textAlign: 'center' },
  champion: { color: colors.gold, fontSize: 32, lineHeight: 38, letterSpacing: -0.3 },
  subtitle: {
    marginTop: 6,
    color: dark.textSecond,
    ...typeset.text,
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  actions: { alignSelf: 'stretch', gap: 13 },
  another: { height: 44, marginTop: 6, paddingVertical: 0, borderWidth: 0 },
  anotherText: { color: ivory.link, ...typeset.row },
});
