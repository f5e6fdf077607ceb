import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { modalMaxWidth } from '../theme/dialogs/modalSizing';
import { FadingScroll } from '../theme/FadingScroll';
import { SCROLLED_BY_KEYS } from '../theme/layout';
import { Text } from '../theme/Text';
import { colors, dark, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsLowWindow } from '../theme/useIsLowWindow';
import { joinLastWords } from '../utils/joinLastWords';
import {
  DOMINO_DOUBLES_SOLO_RULES,
  DOMINO_FFA_RULES,
  DOMINO_MATCH_RULES,
  DOUBLES_SOLO_INTRO,
  MATCH_SUGGESTION_NOTE,
} from './rules/rulesTexts';
import { DOMINO_FFA_SCORE_RULES, DOMINO_SCORE_RULES, type ScoreRule } from './rules/scoreRules';

type RulesFocus = '1v1' | 'ffa' | 'duo';

interface PedravoxRulesModalProps {
  visible: boolean;
  onClose: () => void;
  focus?: RulesFocus;
}

const LIST_MAX_H = 420;
/** For the title and the button. */
const ROOM_AROUND_LIST = 220;

const Heading = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {children}
  </Text>
);

const Lines = ({ intro, items }: { intro?: string; items: readonly string[] }) => (
  <View style={styles.card}>
    {intro && <Text style={styles.line}>{joinLastWords(intro)}</Text>}
    {items.map((item) => (
      <Text key={item} style={styles.line}>
        {joinLastWords(`• ${item}`)}
      </Text>
    ))}
  </View>
);

const Points = ({ rule: { title, points } }: { rule: ScoreRule }) => (
  <>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.points}>{`+${points}`}</Text>
  </>
);

const MatchRules = () => (
  <>
    <Heading>Individual 2P</Heading>
    {DOMINO_SCORE_RULES.map((rule) => (
      <View key={rule.id} accessible style={styles.card}>
        <View style={styles.pointsRow}>
          <Points rule={rule} />
        </View>
        {rule.subtitle && <Text style={styles.line}>{rule.subtitle}</Text>}
        {rule.hint && <Text style={styles.line}>{joinLastWords(rule.hint)}</Text>}
      </View>
    ))}
    <Heading>Partida</Heading>
    <Lines
      items={[
        `Vence quem chega a ${DOMINO_MATCH_RULES.targetScore} pontos.`,
        DOMINO_MATCH_RULES.openingRule,
        DOMINO_MATCH_RULES.mode1v1,
        DOMINO_MATCH_RULES.timeClock,
        MATCH_SUGGESTION_NOTE,
      ]}
    />
  </>
);

const FfaRules = () => (
  <>
    <Heading>Individual 4P</Heading>
    <Lines
      intro={DOMINO_FFA_RULES.summary}
      items={[
        DOMINO_FFA_RULES.blocked,
        DOMINO_FFA_RULES.openingRule,
        DOMINO_FFA_RULES.leaving,
        DOMINO_FFA_RULES.disconnect,
        DOMINO_MATCH_RULES.timeClock,
        DOMINO_FFA_RULES.prize,
        MATCH_SUGGESTION_NOTE,
      ]}
    />
    <Heading>Pontuação</Heading>
    <View style={styles.chips}>
      {DOMINO_FFA_SCORE_RULES.map((rule) => (
        <View key={rule.id} accessible style={styles.chip}>
          <Points rule={rule} />
        </View>
      ))}
    </View>
    <Lines items={[`Vence quem chega a ${DOMINO_FFA_RULES.targetScore} pontos na partida.`]} />
  </>
);

const DuoRules = () => (
  <>
    <Heading>Duplas 1x1</Heading>
    <Lines
      intro={DOMINO_DOUBLES_SOLO_RULES.summary}
      items={[
        DOMINO_DOUBLES_SOLO_RULES.turns,
        DOMINO_DOUBLES_SOLO_RULES.pass,
        DOMINO_DOUBLES_SOLO_RULES.win,
        DOMINO_DOUBLES_SOLO_RULES.blocked,
        DOMINO_DOUBLES_SOLO_RULES.openingRule,
        DOMINO_DOUBLES_SOLO_RULES.leaving,
        DOMINO_MATCH_RULES.timeClock,
        `Vence quem chega a ${DOMINO_DOUBLES_SOLO_RULES.targetScore} pontos.`,
      ]}
    />
  </>
);

const CONTENTS = {
  '1v1': { lead: 'Pedravox — regras rápidas', Rules: MatchRules },
  ffa: { lead: 'Individual 4P — cada um por si', Rules: FfaRules },
  duo: { lead: DOUBLES_SOLO_INTRO, Rules: DuoRules },
};

export function PedravoxRulesModal({ visible, onClose, focus = '1v1' }: PedravoxRulesModalProps) {
  const { height } = useWindowDimensions();
  const isLow = useIsLowWindow();
  const { lead, Rules } = CONTENTS[focus];
  return (
    <BlurModal visible={visible} onRequestClose={onClose}>
      <DialogCard
        title="Como jogar"
        text={lead}
        second={{ title: 'Fechar', onPress: onClose }}
        style={{ maxWidth: modalMaxWidth('large') }}
      >
        <FadingScroll
          {...SCROLLED_BY_KEYS}
          color={dark.card}
          nestedScrollEnabled
          // In a low window the whole card scrolls.
          style={!isLow && { maxHeight: Math.min(LIST_MAX_H, height - ROOM_AROUND_LIST) }}
          contentContainerStyle={styles.list}
        >
          <Rules />
        </FadingScroll>
      </DialogCard>
      <DialogBackdrop hasCloseButton onPress={onClose} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8 },
  heading: { color: colors.textPrimary, ...typeset.text, fontWeight: '800' },
  card: {
    gap: 8,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  line: { color: dark.textMid, ...typeset.note },
  pointsRow: { flexDirection: 'row', justifyContent: 'space-between' },
  title: { color: colors.textPrimary, ...typeset.note, fontWeight: '700' },
  points: { color: colors.textPrimary, ...typeset.label, fontWeight: '800', fontVariant: ['tabular-nums'] },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
});
