import type { StyleProp, TextStyle } from 'react-native';
import { View } from 'react-native';
import { Text } from './Text';

/** Stands there while empty too: screen readers announce only what changes inside a region they know. */
export const FieldError = ({ text, style }: { text?: string; style?: StyleProp<TextStyle> }) => (
  <View accessibilityLiveRegion="polite" collapsable={false}>
    {text ? <Text style={style}>{text}</Text> : null}
  </View>
);
