import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconHelp } from '../../theme/icons';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { LobbySection } from '../model/sections';
import { PieceDrawOption } from '../play/PieceDrawOption';

interface HomeInfoRowProps {
  section: LobbySection;
  hasConfig: boolean;
  /** What "Solo 2P" tells of drawing tiles. */
  pieceDraw: 'choice' | 'note' | null;
  allowPieceDraw: boolean;
  onPieceDraw: (allowed: boolean) => void;
  onHowToPlay: () => void;
}

function noteFor({ section, hasConfig, pieceDraw }: HomeInfoRowProps): string | null {
  if (section === '1v1') return pieceDraw === 'note' ? 'Contra bot é sem compra' : null;
  if (section === 'ffa' && hasConfig) return '4 jogadores · cada um por si · até 3 pontos';
  if (section === 'duo' && hasConfig) return '2 jogadores · 2 mãos cada · até 6 pontos';
  return null;
}

export function HomeInfoRow(props: HomeInfoRowProps) {
  const { section, pieceDraw, allowPieceDraw, onPieceDraw, onHowToPlay } = props;
  return (
    <View style={styles.row}>
      {section === '1v1' && pieceDraw === 'choice' ? (
        <FadeIn>
          <PieceDrawOption allowed={allowPieceDraw} onChange={onPieceDraw} />
        </FadeIn>
      ) : (
        <Text style={styles.note}>{noteFor(props)}</Text>
      )}
      <EdgePressable accessibilityRole="link" style={styles.rules} clicks onPress={onHowToPlay}>
        <IconHelp size={16} strokeWidth={2.2} color={ivory.link} />
        <Text style={styles.rulesText}>Como jogar</Text>
      </EdgePressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 12,
  },
  note: { flex: 1, color: dark.textSecond, ...typeset.tiny, letterSpacing: -0.1 },
  rules: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 5 },
  rulesText: { color: ivory.link, ...typeset.small, fontWeight: '600' },
});
