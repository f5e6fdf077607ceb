import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon, type NamedIcon } from './icons';
import { Text } from './Text';
import { dark, radius } from './tokens';
import { typeset } from './typeset';

/** The place of a tile that is missing. */
export const MissingTile = () => (
  <View style={styles.place}>
    <View style={styles.groove} />
  </View>
);

export const StateIcon = ({ icon, label }: { icon: NamedIcon; label: string }) => (
  <View style={styles.circle}>
    <Icon icon={icon} size={24} strokeWidth={1.8} color={dark.textSecond} accessibilityLabel={label} />
  </View>
);

interface StateCardProps {
  drawing?: ReactNode;
  title?: string;
  text: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Stands in for a list that has nothing to show. */
export const StateCard = ({ drawing = <MissingTile />, title, text, style, children }: StateCardProps) => (
  <View style={[styles.card, style]}>
    {drawing}
    <View>
      {title && <Text style={styles.title}>{title}</Text>}
      <Text style={styles.text}>{text}</Text>
    </View>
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
  title: { color: dark.text, ...typeset.text, fontWeight: '700', textAlign: 'center' },
  text: { color: dark.textQuiet, ...typeset.text, textAlign: 'center' },
  circle: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: 'rgba(255,255,255,0.08)',
  },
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
