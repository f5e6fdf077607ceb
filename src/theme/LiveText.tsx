import { memo } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from './Text';

interface LiveTextProps {
  text?: string | null;
  style?: StyleProp<TextStyle>;
}

/** Is read aloud when it changes. Stands there while empty too: screen readers announce only regions they know. */
export const LiveText = memo(({ text, style }: LiveTextProps) => (
  <View accessibilityLiveRegion="polite" collapsable={false}>
    {text ? <Text style={style}>{text}</Text> : null}
  </View>
));
