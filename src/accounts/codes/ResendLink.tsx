import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { AuthLink } from '../parts/AuthLink';

interface ResendLinkProps {
  title: string;
  waitingTitle: (seconds: number) => string;
  /** Epoch ms before which no other code can be had. */
  readyAt: number;
  disabled?: boolean;
  onPress: () => void;
}

export function ResendLink({ title, waitingTitle, readyAt, disabled = false, onPress }: ResendLinkProps) {
  const seconds = useSecondsUntil(readyAt);
  return (
    <AuthLink
      title={seconds > 0 ? waitingTitle(seconds) : title}
      disabled={disabled || seconds > 0}
      onPress={onPress}
    />
  );
}
