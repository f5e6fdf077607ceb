import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from './Button';
import { IconAlert } from './icons';
import { FadeIn } from './motion/FadeIn';
import { Spinner } from './Spinner';
import { StateCard } from './StateCard';
import { Text } from './Text';
import { colors, dark, ivory } from './tokens';
import { typeset } from './typeset';

export const Loading = ({ text = 'Carregando…' }: { text?: string }) => (
  <View style={styles.loading}>
    <Spinner isTold size={28} color={dark.greenBright} />
    <Text style={styles.loadingText}>{text}</Text>
  </View>
);

export const FailureSign = () => (
  <View style={styles.sign}>
    <IconAlert size={22} strokeWidth={2.2} color={colors.error} />
  </View>
);

interface LoadFailureProps {
  text: string;
  onRetry: () => void;
  /** For one card among others, which is to take no more room than what is missing. */
  isLow?: boolean;
  /** Within a card, which is ground enough. */
  isPart?: boolean;
}

export const LoadFailure = ({ text, onRetry, isPart = false, isLow = isPart }: LoadFailureProps) => (
  <StateCard
    drawing={isLow ? null : <FailureSign />}
    text={text}
    style={[isLow && styles.low, isPart && styles.part]}
  >
    <Button
      variant="quiet"
      title="Tentar novamente"
      style={[styles.retry, isLow && styles.link]}
      textStyle={isLow && styles.linkText}
      onPress={onRetry}
    />
  </StateCard>
);

interface LoadStateProps<Data> extends Pick<LoadFailureProps, 'isLow' | 'isPart'> {
  /** What `useServerData` gives. */
  of: { data: Data | null; failure: unknown; isRefreshing: boolean; refresh: () => Promise<void> };
  loadingText?: string;
  failureText: string;
  children: (data: Data) => ReactNode;
}

/** The content once it is there; until then its loading, or why it is missing and a way to try again. */
export function LoadState<Data>({ of, loadingText, failureText, children, ...look }: LoadStateProps<Data>) {
  const [wasKnown] = useState(of.data !== null);
  const Content = wasKnown ? View : FadeIn;
  if (of.data !== null) return <Content style={styles.content}>{children(of.data)}</Content>;
  if (of.failure && !of.isRefreshing)
    return <LoadFailure {...look} text={failureText} onRetry={() => void of.refresh()} />;
  return <Loading text={loadingText} />;
}

const styles = StyleSheet.create({
  // A list inside scrolls within the room that is left.
  content: { flexGrow: 1, flexShrink: 1 },
  loading: { alignItems: 'center', gap: 10, padding: 12 },
  loadingText: { color: dark.textQuiet, ...typeset.text },
  sign: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: 'rgba(248,113,113,0.2)',
  },
  retry: { height: 44, paddingVertical: 0, paddingHorizontal: 20 },
  low: { flexGrow: 1, justifyContent: 'center', gap: 2, paddingTop: 16, paddingBottom: 6 },
  part: { borderWidth: 0, backgroundColor: 'transparent' },
  link: { borderWidth: 0 },
  linkText: { color: ivory.link },
});
