import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { RoundBanner } from '../rules/resultTypes';
import {
  trancaTiebreakHintShort,
  trancaTieHint,
  trancaTieTitle,
  trancaVerdictHeadline,
  winnerLabel,
  type RoundViewer,
} from './roundResultTexts';

interface TrancaVerdictProps {
  banner: RoundBanner;
  viewer: RoundViewer;
}

function tieHint(banner: RoundBanner, { isFfa, isDuo }: RoundViewer): string {
  if (isFfa) return 'Empate na menor soma: ninguém pontua.';
  return isDuo ? 'Somas iguais. Ninguém pontua.' : trancaTieHint(banner);
}

const headlineStyle = (text: string) => [styles.headline, text.length > 12 && styles.long];

export function TrancaVerdict({ banner, viewer }: TrancaVerdictProps) {
  const { winnerTeam, points, matchScores } = banner;
  const { myTeam, oppTeam, is4Player = false, isFfa, isDuo } = viewer;
  if (winnerTeam === null) {
    const tieTitle = trancaTieTitle(banner);
    return (
      <View style={styles.verdict}>
        <Text style={headlineStyle(tieTitle)}>{tieTitle}</Text>
        <Text style={styles.hint}>{tieHint(banner, viewer)}</Text>
      </View>
    );
  }

  const headline = isFfa
    ? `${winnerLabel(banner, viewer)} VENCE`.trim()
    : trancaVerdictHeadline(banner, myTeam, is4Player);
  const tiebreak = isFfa || isDuo ? null : trancaTiebreakHintShort(banner);
  return (
    <View style={styles.verdict}>
      <Text style={headlineStyle(headline)}>
        {headline}
        {points > 0 && (
          <Text style={winnerTeam === myTeam ? styles.own : styles.opponent}>{`  +${points}`}</Text>
        )}
      </Text>
      {!isFfa && (
        <Text style={styles.score}>
          <Text style={styles.own}>{matchScores[myTeam] ?? 0}</Text>
          {' · '}
          <Text style={styles.opponent}>{matchScores[oppTeam] ?? 0}</Text>
        </Text>
      )}
      {tiebreak && <Text style={styles.hint}>{tiebreak}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  verdict: { alignItems: 'center', gap: 2, marginTop: 20 },
  headline: {
    color: colors.textPrimary,
    ...typeset.page,
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  long: typeset.title,
  score: {
    color: dark.textSecond,
    ...typeset.title,
    fontVariant: ['tabular-nums'],
  },
  hint: { color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
  own: { color: dark.greenBright },
  opponent: { color: colors.error },
});
