import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Text } from './Text';
import { dark, radius } from './tokens';
import { typeset } from './typeset';

/** The place of a tile that is missing. */
export const MissingTile = () => (
  <View style={styles.place}>
    <View style={styles.groove} />
  </View>
);

interface StateCardProps {
  drawing?: ReactNode;
  text: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Stands in for a list that has nothing to show. */
export const StateCard = ({ drawing = <MissingTile />, text, style, children }: StateCardProps) => (
  <View style={[styles.card, style]}>
    {drawing}
    <Text style={styles.text}>{text}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 12,
    paddingVertical: 20,
    paddingHorizontal: 24,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  text: { color: dark.textQuiet, ...typeset.text, textAlign: 'center' },
  place: {
    width: 64,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.42)',
  },
  groove: { width: 2, height: 22, borderRadius: 1, backgroundColor: 'rgba(220,230,221,0.42)' },
});
