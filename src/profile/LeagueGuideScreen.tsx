import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LobbyPage } from '../frame/LobbyPage';
import { useServerData } from '../services/useServerData';
import { SCROLLED_BY_KEYS } from '../theme/layout';
import { Loading } from '../theme/LoadState';
import { FadeIn } from '../theme/motion/FadeIn';
import { Panel } from '../theme/Panel';
import { ProgressBar } from '../theme/ProgressBar';
import { GrowingTexts, Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { counted } from '../utils/counted';
import { normalizeRank, RANK_LABELS } from '../utils/leagueRanks';
import {
  leagueProgress,
  leagueProgressLine,
  readLeagueSummary,
  type LeagueSummary,
} from './ranking/leagueLadder';
import { coinsText, PAUSED_MONTH_REWARD } from './ranking/leagueStanding';
import { OwnLeague } from './ranking/OwnLeague';
import { PointRuleLines } from './ranking/PointRuleLines';
import { RankMedal } from './ranking/RankMedal';

const SIDES = 12;
const STEP_WIDTH = 76;
const STEP_GAP = 8;

const labelOf = (rank: string) => RANK_LABELS[normalizeRank(rank)];

/** What is known of the leagues without the server. */
const FIRST_SUMMARY = readLeagueSummary({});

interface LadderProps extends Pick<LeagueSummary, 'ladder'> {
  /** The player's own, once it is known. */
  rank?: string;
}

function Ladder({ ladder, rank }: LadderProps) {
  const view = useRef<ScrollView>(null);
  const place = ladder.findIndex((step) => step.rank === rank) + 1;
  return (
    <ScrollView
      {...SCROLLED_BY_KEYS}
      ref={view}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.ladder}
      contentContainerStyle={styles.steps}
      // The player's own league shows from the start, also a high one.
      onLayout={({ nativeEvent: { layout } }) => {
        const end = SIDES + place * (STEP_WIDTH + STEP_GAP);
        view.current?.scrollTo({ x: Math.max(0, end - layout.width), animated: false });
      }}
    >
      {ladder.map((step, index) => {
        const isMine = step.rank === rank;
        return (
          <View key={index} accessible style={[styles.step, isMine && styles.myStep]}>
            <RankMedal rank={step.rank} size={isMine ? 42 : 32} />
            <Text style={[styles.stepName, isMine && styles.myStepName]}>{labelOf(step.rank)}</Text>
            <Text style={styles.stepPoints}>{`${step.min} pts`}</Text>
          </View>
        );
      })}
    </ScrollView>
  );
}

const MyLeague = (summary: LeagueSummary) => (
  <Panel title={`Sua liga: ${labelOf(summary.rank)}`}>
    <Text style={styles.text}>{`${counted(summary.points, 'ponto', 'pontos')} neste mês`}</Text>
    <ProgressBar share={leagueProgress(summary)} height={8} color="#facc15" style={styles.progress} />
    <Text style={styles.text}>{leagueProgressLine(summary)}</Text>
  </Panel>
);

const MonthRewards = ({ ladder, paysCoins }: LeagueSummary) => (
  <Panel title="Recompensa mensal da liga">
    {!paysCoins && <Text style={styles.text}>{PAUSED_MONTH_REWARD}</Text>}
    {ladder.map(({ rank, coins }, index) => (
      <View key={index} accessible style={[styles.reward, index > 0 && styles.ruled]}>
        <RankMedal rank={rank} size={24} />
        <Text style={styles.rewardName}>{`${labelOf(rank)}: `}</Text>
        <Text style={[styles.coins, coins <= 0 && styles.noCoins]}>{coinsText(coins)}</Text>
      </View>
    ))}
  </Panel>
);

/** What the leagues are, how to rise in them, and what they pay. */
export function LeagueGuideScreen() {
  const league = useServerData('/game/me/league', readLeagueSummary, {
    remembers: true,
    tellsOwnErrors: true,
  });
  const summary = league.data ?? FIRST_SUMMARY;
  const [wasKnown] = useState(league.data !== null);
  const Parts = wasKnown ? View : FadeIn;

  return (
    <LobbyPage title="Como funcionam as ligas?" back="Profile" style={styles.column}>
      <GrowingTexts value>
        <View>
          <Text style={styles.title}>Como funcionam as ligas?</Text>
          <Text style={styles.subtitle}>
            {`São ${summary.ladder.length} ligas. Os pontos desta tela são os pontos do mês.`}
          </Text>
        </View>
        {league.data || league.failure ? (
          <Parts style={styles.parts}>
            <GrowingTexts value={false}>
              <Ladder ladder={summary.ladder} rank={league.data?.rank} />
            </GrowingTexts>
            <View style={styles.mine}>
              <OwnLeague of={league}>{MyLeague}</OwnLeague>
            </View>
            {summary.howToEarn.rules.length > 0 && (
              <Panel title="Como conseguir pontos">
                <PointRuleLines howToEarn={summary.howToEarn} unit=" pontos" />
              </Panel>
            )}
            <MonthRewards {...summary} />
          </Parts>
        ) : (
          <Loading />
        )}
      </GrowingTexts>
    </LobbyPage>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8, paddingTop: 14, paddingHorizontal: SIDES },
  parts: { gap: 8 },
  title: { color: dark.text, ...typeset.page, letterSpacing: -0.3 },
  subtitle: { marginTop: 3, color: dark.textQuiet, ...typeset.small },
  // To the edges of the window, where it goes on.
  ladder: { flexGrow: 0, marginTop: 4, marginBottom: 4, marginHorizontal: -SIDES },
  steps: { gap: STEP_GAP, paddingHorizontal: SIDES },
  step: {
    width: STEP_WIDTH,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 1,
    paddingVertical: 8,
    paddingHorizontal: 2,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  myStep: { borderColor: 'rgba(250,204,21,0.6)', backgroundColor: 'rgba(250,204,21,0.12)' },
  stepName: { marginTop: 4, color: dark.text, ...typeset.small, fontWeight: '700' },
  myStepName: { color: colors.gold },
  stepPoints: { color: dark.textSecond, ...typeset.tiny, fontWeight: '600' },
  // As high as the panel, whatever stands in for it.
  mine: { minHeight: 117, justifyContent: 'center' },
  text: { color: dark.textQuiet, ...typeset.note },
  progress: { marginTop: 10, marginBottom: 8 },
  reward: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 5 },
  ruled: { borderTopWidth: 1, borderTopColor: dark.divider },
  rewardName: { flex: 1, color: dark.text, ...typeset.row },
  coins: { color: colors.gold, ...typeset.row, fontWeight: '700' },
  noCoins: { color: dark.textSecond },
});
