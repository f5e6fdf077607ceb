import type { StyleProp, TextStyle } from 'react-native';
import { Text } from './Text';

interface TextLinkProps {
  children: string;
  onPress: () => void;
  style?: StyleProp<TextStyle>;
}

/** A link inside a running text. */
export const TextLink = ({ children, onPress, style }: TextLinkProps) => (
  <Text accessibilityRole="link" style={style} onPress={onPress}>
    {children}
  </Text>
);
