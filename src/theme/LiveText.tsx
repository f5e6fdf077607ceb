import { memo } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from './Text';

interface LiveTextProps {
  /** Of the region, for the control that the text belongs to. */
  id?: string;
  text?: string | null;
  style?: StyleProp<TextStyle>;
}

/** For a text that comes up as news: it is read aloud at once, where a region would first have to be known. */
export const READ_ALOUD = { accessibilityRole: 'alert', accessibilityLiveRegion: 'polite' } as const;

/** Is read aloud when it changes. Stands there while empty too: screen readers announce only regions they know. */
export const LiveText = memo(({ id, text, style }: LiveTextProps) => (
  <View id={id} accessibilityLiveRegion="polite" collapsable={false}>
    {text ? <Text style={style}>{text}</Text> : null}
  </View>
));
