import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

interface SpinnerProps extends ActivityIndicatorProps {
  /** A text beside it, or the button around it, says what is on its way. */
  isTold?: boolean;
}

export const Spinner = ({ isTold = false, ...look }: SpinnerProps) => (
  <ActivityIndicator aria-hidden={isTold} accessibilityLabel={isTold ? undefined : 'Carregando'} {...look} />
);
