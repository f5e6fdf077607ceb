import { StyleSheet } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronRight } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { PointRules } from './leagueStanding';
import { PointRuleLines } from './PointRuleLines';

interface RankingRulesSheetProps {
  visible: boolean;
  howToEarn: PointRules;
  onClose: () => void;
  onLeagues: () => void;
}

/** How league points are earned. */
export const RankingRulesSheet = ({ visible, howToEarn, onClose, onLeagues }: RankingRulesSheetProps) => (
  <BlurModal visible={visible} intensity={2} onRequestClose={onClose}>
    <DialogCard title="Como ganhar pontos?" second={{ title: 'Fechar', silent: true, onPress: onClose }}>
      <PointRuleLines howToEarn={howToEarn} />
      <EdgePressable accessibilityRole="link" style={styles.link} onPress={onLeagues}>
        <Text style={styles.linkText}>Como funcionam as ligas?</Text>
        <IconChevronRight size={17} color={ivory.link} strokeWidth={2.4} />
      </EdgePressable>
    </DialogCard>
    <DialogBackdrop hasCloseButton onPress={onClose} />
  </BlurModal>
);

const styles = StyleSheet.create({
  link: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 2,
    marginTop: 6,
    // Of a text in two lines the margin takes nothing away.
    paddingVertical: 8,
    marginBottom: -8,
  },
  linkText: { color: ivory.link, ...typeset.text, fontWeight: '600' },
});
