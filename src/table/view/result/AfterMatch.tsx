import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { MatchResultActions } from '../../results/MatchResultActions';
import { CaptureFeedback } from '../moments/CaptureFeedback';

/** What every result card ends with. */
export const AfterMatch = (actions: ComponentProps<typeof MatchResultActions>) => (
  <>
    <MatchResultActions {...actions} />
    {actions.onSavePrint && (
      <View style={styles.news}>
        <CaptureFeedback />
      </View>
    )}
  </>
);

const styles = StyleSheet.create({
  // Keeps its room, so that no button moves under a finger.
  news: { minHeight: 26, marginTop: -4, marginBottom: -12 },
});
