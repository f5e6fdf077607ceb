import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FadingScroll } from '../../theme/FadingScroll';
import { Gradient } from '../../theme/Gradient';
import { dark } from '../../theme/tokens';

const FADE_H = 8;

interface WalletDialogPageProps {
  /** Stays beside the cross, under which nothing can be read. */
  head?: ReactNode;
  children: ReactNode;
}

/** What stands in a dialog of the wallet. */
export const WalletDialogPage = ({ head, children }: WalletDialogPageProps) => (
  <>
    {head && <View style={styles.head}>{head}</View>}
    <View style={styles.rest}>
      <FadingScroll
        color={dark.card}
        contentContainerStyle={[styles.content, head ? styles.belowHead : null]}
        alwaysBounceVertical={false}
      >
        {children}
      </FadingScroll>
      {head && <Gradient colors={['#1B2723', '#1B272300']} style={styles.fade} />}
    </View>
  </>
);

const styles = StyleSheet.create({
  head: { paddingTop: 20, paddingHorizontal: 20 },
  rest: { flexShrink: 1 },
  content: { padding: 20, paddingBottom: 23 },
  belowHead: { paddingTop: FADE_H },
  fade: { position: 'absolute', top: 0, left: 0, right: 0, height: FADE_H, pointerEvents: 'none' },
});
