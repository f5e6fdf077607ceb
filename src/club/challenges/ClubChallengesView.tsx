/*
 * Lays out the challenges screen from one snapshot, top to bottom: hero, notices, today's
 * challenge or a rest card, the passport, the daily part and the rules. The view keeps no state;
 * each section appears or not by what the snapshot holds, and presses lead to other routes. Two
 * more cards are exported for when there is no snapshot to draw: one for no challenges at all, one
 * for a failed load with a retry.
 */
import Info from 'lucide-react-native/icons/info';
import Pause from 'lucide-react-native/icons/pause';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { Button } from '../../theme/Button';
import { Notice } from '../../theme/Notice';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { ClubChallengesSnapshot } from '../clubChallengeRecord';
import { CHALLENGE_COLORS } from './challengeColors';
import { restText, streakOrTeaser } from './challengeScreen';
import { ChallengeCard, ChallengeHeading } from './ChallengeCard';
import { ChallengeHero } from './ChallengeHero';
import { DominoMascot } from './DominoMascot';
import { PassportTrail } from './PassportTrail';
import { EverydayTeaser, StreakCard } from './StreakCard';
import { TodayCard } from './TodayCard';

const { textMid, turquoise } = CHALLENGE_COLORS;

/**
 * Each text also serves as the React key of its line in the rules card, so no two may be the same.
 */
const RULES = [
  'Valem partidas públicas contra outras pessoas, grátis ou valendo.',
  'Mesas privadas, partidas contra bots, W.O. e abandonos não contam.',
  'A partida conta no dia em que termina, no horário de Brasília.',
  'Um prêmio por dia. Se você já tiver o cosmético, recebe moedas no lugar.',
];

/**
 * Returns a fragment, so title and text become direct children of the Notice and follow its
 * layout. The pause notice stands apart from the other two and can appear along with one of them;
 * those two exclude each other, as the reason either is NICKNAME or isn't.
 */
const NoticeTexts = ({ title, text }: { title: string; text: string }) => (
  <>
    <Text style={styles.noticeTitle}>{title}</Text>
    <Text style={styles.noticeText}>{text}</Text>
  </>
);

/** Why nothing counts for the player now. */
const Notices = ({ eligible, ineligibleReason, suspended }: ClubChallengesSnapshot) => (
  <>
    {suspended && (
      <Notice icon={Pause}>
        <NoticeTexts
          title="Desafios em pausa"
          text="Estamos ajustando algo rapidinho. Seu progresso de hoje fica guardado."
        />
      </Notice>
    )}
    {!eligible && ineligibleReason === 'NICKNAME' && (
      <Notice icon={Info}>
        <NoticeTexts
          title="Escolha seu apelido para participar"
          text="Os desafios valem para jogadores com apelido público no clube."
        />
        <Button
          variant="quiet"
          title="Escolher apelido"
          silent
          style={styles.nickname}
          textStyle={styles.nicknameText}
          onPress={() => openRoute('NicknameChange')}
        />
      </Notice>
    )}
    {!eligible && ineligibleReason !== 'NICKNAME' && (
      <Notice icon={Info}>
        <NoticeTexts
          title="Sua conta não participa dos desafios"
          text="Fale com o suporte se achar que isso é um engano."
        />
      </Notice>
    )}
  </>
);

/**
 * Takes the place of today's card when the snapshot has no challenge for today. The text comes
 * from restText, so this card doesn't need to know why the day is free.
 */
const RestDay = ({ text }: { text: string }) => (
  <ChallengeCard style={styles.rest}>
    <DominoMascot size={64} mood="sleepy" />
    <View style={styles.restTexts}>
      <ChallengeHeading>Hoje é dia de descanso</ChallengeHeading>
      <Text style={styles.text}>{text}</Text>
    </View>
  </ChallengeCard>
);

const RulesCard = () => (
  <ChallengeCard>
    <ChallengeHeading>Como funciona</ChallengeHeading>
    {RULES.map((rule) => (
      <View key={rule} style={styles.rule}>
        <View style={styles.bullet} />
        <Text style={[styles.text, styles.ruleText]}>{rule}</Text>
      </View>
    ))}
  </ChallengeCard>
);

/**
 * Needs no data, so it can stand in for the whole view.
 */
export const ChallengesOff = () => (
  <ChallengeCard style={styles.off}>
    <DominoMascot size={92} mood="sleepy" floats />
    <ChallengeHeading>Sem desafios por enquanto</ChallengeHeading>
    <Text style={[styles.text, styles.offText]}>
      Quando um novo desafio começar, ele aparece aqui e no lobby.
    </Text>
  </ChallengeCard>
);

/**
 * Keeps no count of tries and doesn't load anything itself: the press goes straight to onRetry,
 * and the caller decides when this card gives way.
 */
export const ChallengesFailure = ({ onRetry }: { onRetry: () => void }) => (
  <ChallengeCard style={styles.off}>
    <DominoMascot size={84} mood="sleepy" />
    <ChallengeHeading>Não deu para carregar os desafios</ChallengeHeading>
    <Button variant="quiet" title="Tentar de novo" silent style={styles.retry} onPress={onRetry} />
  </ChallengeCard>
);

/** All that the club asks of the player today, and in this edition of the passport. */
export function ClubChallengesView({ view }: { view: ClubChallengesSnapshot }) {
  // These parts come and go independently. Without an event there is no passport, and without
  // daily there is neither streak nor teaser, whatever the value of last below.
  const { daily, event, today, todayKey } = view;
  // One value decides between the streak card and the teaser, so both can never show together. Any
  // other value shows neither.
  const last = streakOrTeaser(view);
  return (
    <View style={styles.parts}>
      <ChallengeHero view={view} />
      <Notices {...view} />
      {today ? (
        <TodayCard view={view} today={today} onPlay={() => openRoute('Main', { tab: 'inicio' })} />
      ) : (
        <RestDay text={restText(view)} />
      )}
      {event && <PassportTrail event={event} todayKey={todayKey} />}
      {daily && last === 'streak' && <StreakCard daily={daily} />}
      {daily && last === 'teaser' && <EverydayTeaser {...daily} />}
      <RulesCard />
    </View>
  );
}

/**
 * The texts beside the mascot and the bullets have flex: 1, so that they take the width left over
 * and wrap there. Buttons with a fixed height of 44 drop their vertical padding to leave that
 * height to the title.
 */
const styles = StyleSheet.create({
  parts: { gap: 14 },
  noticeTitle: { color: colors.textPrimary, ...typeset.note, fontWeight: '700' },
  noticeText: { color: '#F3E9D0', ...typeset.hint },
  nickname: { height: 44, marginTop: 10, paddingVertical: 0, borderColor: 'rgba(251,191,36,0.5)' },
  nicknameText: { color: colors.warning, ...typeset.row },
  rest: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  restTexts: { flex: 1 },
  text: { color: textMid, ...typeset.note },
  rule: { flexDirection: 'row', gap: 10, marginTop: 9 },
  bullet: { width: 6, height: 6, marginTop: 7, borderRadius: 3, backgroundColor: turquoise },
  ruleText: { flex: 1 },
  off: { alignItems: 'center', gap: 10, paddingVertical: 22, paddingHorizontal: 20 },
  offText: { textAlign: 'center' },
  retry: { height: 44, alignSelf: 'stretch', marginTop: 4, paddingVertical: 0 },
});
