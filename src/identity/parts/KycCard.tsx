import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Panel } from '../../theme/Panel';
import { GrowingTexts } from '../../theme/Text';

/** What one step asks for. */
export const KycCard = ({ children }: { children: ReactNode }) => (
  <Panel style={styles.card}>
    <GrowingTexts value>{children}</GrowingTexts>
  </Panel>
);

const styles = StyleSheet.create({ card: { marginTop: 12, padding: 16 } });
