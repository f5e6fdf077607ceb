import type { StyleProp, TextStyle } from 'react-native';
import { Text } from './Text';

interface TextLinkProps {
  children: string;
  onPress: () => void;
  style?: StyleProp<TextStyle>;
}

/** Only browsers tell of keys, and their texts know no press by one. */
const pressedByEnter = (press: () => void): object => ({
  onKeyDown: ({ key }: { key: string }) => {
    if (key === 'Enter') press();
  },
});

/** A link inside a running text. */
export const TextLink = ({ children, onPress, style }: TextLinkProps) => (
  <Text accessibilityRole="link" style={style} onPress={onPress} {...pressedByEnter(onPress)}>
    {children}
  </Text>
);
