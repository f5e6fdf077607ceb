import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton } from './BackButton';
import { desktopColumn } from './layout';
import { useTopInset } from './systemInsets';
import { Text } from './Text';
import { dark } from './tokens';
import { typeset } from './typeset';

interface BackBarProps {
  title: string;
  /** Spoken while the title is still on its way. */
  spokenTitle?: string;
  /** A drawing before the title. */
  before?: ReactNode;
  /** One button at the right end. */
  after?: ReactNode;
  onBack: () => void;
}

/** The top of a screen that stands behind another one. */
export const BackBar = ({ title, spokenTitle, before, after, onBack }: BackBarProps) => (
  <View style={[styles.bar, { paddingTop: useTopInset() }]}>
    <View style={[desktopColumn, styles.row]}>
      <BackButton onPress={onBack} />
      <View style={styles.heading}>
        {before}
        <Text
          accessibilityRole="header"
          accessibilityLabel={title ? undefined : spokenTitle}
          numberOfLines={1}
          style={styles.title}
        >
          {title}
        </Text>
      </View>
      {after}
    </View>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    backgroundColor: dark.bgElev,
    borderBottomWidth: 1,
    borderBottomColor: dark.divider,
  },
  row: { height: 59, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 },
  heading: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1, color: dark.text, ...typeset.money, fontWeight: '800' },
});
