import { memo } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from './Text';

interface LiveTextProps {
  /** Of the region, for the control that the text belongs to. */
  id?: string;
  text?: string | null;
  style?: StyleProp<TextStyle>;
}

/** Is read aloud when it changes. Stands there while empty too: screen readers announce only regions they know. */
export const LiveText = memo(({ id, text, style }: LiveTextProps) => (
  <View id={id} accessibilityLiveRegion="polite" collapsable={false}>
    {text ? <Text style={style}>{text}</Text> : null}
  </View>
));
