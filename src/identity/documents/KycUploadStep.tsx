import { Image, StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { MovingView } from '../../theme/motion/MovingView';
import { useSpin } from '../../theme/motion/useSpin';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { KycWizard } from './useKycWizard';
import { DOCUMENT_PICTURES } from './documentPictures';
import { FillLine } from './FillLine';
import { stepStyles } from './stepStyles';

const TURN_MS = 1200;
const SIDE = 96;
const LINE = 5;
const RADIUS = (SIDE - LINE) / 2;
const RING = {
  cx: SIDE / 2,
  cy: SIDE / 2,
  r: RADIUS,
  fill: 'none',
  strokeWidth: LINE,
  stroke: dark.greenBright,
};
const ROUND = 2 * Math.PI * RADIUS;

/** The documents are on their way. */
export const KycUploadStep = ({ wizard: { documents, uploadPercent } }: { wizard: KycWizard }) => (
  <View style={styles.column}>
    <View style={styles.ring}>
      <MovingView {...useSpin(TURN_MS)}>
        <Svg width={SIDE} height={SIDE}>
          <Circle {...RING} strokeOpacity={0.2} />
          <Circle {...RING} strokeLinecap="round" strokeDasharray={`${ROUND / 4} ${ROUND}`} />
        </Svg>
      </MovingView>
      {documents.docType && (
        <Image accessible={false} source={DOCUMENT_PICTURES[documents.docType]} style={styles.document} />
      )}
    </View>
    <Text aria-live="polite" style={[stepStyles.title, styles.title]}>
      Enviando seus documentos...
    </Text>
    <FillLine share={uploadPercent / 100} style={styles.bar} />
    <Text style={styles.percent}>{uploadPercent}%</Text>
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingVertical: 4, paddingHorizontal: 4 },
  ring: { width: SIDE, height: SIDE, alignItems: 'center', justifyContent: 'center' },
  document: { position: 'absolute', width: 52, height: 34, borderRadius: 4 },
  title: { marginTop: 14, textAlign: 'center' },
  bar: { width: '100%', height: 8, borderRadius: 4, marginTop: 14 },
  percent: { marginTop: 8, color: dark.text, ...typeset.page, fontVariant: ['tabular-nums'] },
});
