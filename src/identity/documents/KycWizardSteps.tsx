import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { FillLine } from './FillLine';

const STEPS = [0, 1, 2];
const LAST = 2;

/** How far the player has come. On its way to the server all of it is done. */
export const KycWizardSteps = ({ step }: { step: number }) => (
  <View
    accessible
    accessibilityRole="image"
    accessibilityLabel={`Etapa ${Math.min(step, LAST) + 1} de ${STEPS.length}`}
    style={styles.steps}
  >
    <FillLine share={Math.min(step, LAST) / LAST} style={styles.line} />
    {STEPS.map((at) =>
      at === step ? (
        <IvoryTile key={at} style={styles.dot}>
          <Text style={[styles.number, styles.numberNow]}>{at + 1}</Text>
        </IvoryTile>
      ) : (
        <View key={at} style={[styles.dot, at < step ? styles.done : styles.later]}>
          <Text style={[styles.number, at < step && styles.numberDone]}>{at + 1}</Text>
        </View>
      ),
    )}
  </View>
);

const styles = StyleSheet.create({
  steps: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 14,
    marginHorizontal: 64,
  },
  line: { position: 'absolute', left: 13, right: 13, top: 12, height: 2 },
  dot: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  done: { backgroundColor: dark.greenBright },
  later: { borderWidth: 1.5, borderColor: 'rgba(255,255,255,0.28)', backgroundColor: dark.card },
  number: { color: dark.textSecond, ...typeset.small, fontWeight: '800' },
  numberDone: { color: dark.greenInk },
  numberNow: { color: ivory.ink },
});
