import type { ReactNode } from 'react';
import { StyleSheet, View, type ColorValue } from 'react-native';
import { EdgePressable } from './EdgePressable';
import type { GradientProps } from './Gradient';
import { PaintedSurface } from './PaintedSurface';
import { Text } from './Text';
import { dark } from './tokens';
import { typeset } from './typeset';

export const OFFER_CARD_H = 62;

interface OfferCardProps {
  accessibilityLabel: string;
  colors: GradientProps['colors'];
  borderColor: ColorValue;
  sign: ReactNode;
  title: string;
  line: ReactNode;
  lineColor?: ColorValue;
  onPress: () => void;
}

/** One of those that share a row, be it half as wide as a phone: the card itself is the button. */
export const OfferCard = ({
  accessibilityLabel,
  colors,
  borderColor,
  sign,
  title,
  line,
  lineColor = dark.textSecond,
  onPress,
}: OfferCardProps) => (
  <EdgePressable accessibilityLabel={accessibilityLabel} clicks style={styles.button} onPress={onPress}>
    <PaintedSurface colors={colors} style={[styles.card, { borderColor }]}>
      {sign}
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={1} style={[styles.line, { color: lineColor }]}>
          {line}
        </Text>
      </View>
    </PaintedSurface>
  </EdgePressable>
);

/** Of a card that is still to come. */
export const OfferPlace = () => (
  <View style={styles.button}>
    <View style={[styles.card, styles.place]} />
  </View>
);

const styles = StyleSheet.create({
  button: { flex: 1 },
  card: {
    flex: 1,
    minHeight: OFFER_CARD_H,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 9,
    borderRadius: 12,
    borderWidth: 1,
  },
  place: { borderColor: dark.border, backgroundColor: dark.card },
  texts: { flex: 1, minWidth: 0 },
  title: { color: dark.text, ...typeset.hint, fontWeight: '700' },
  line: typeset.tiny,
});
