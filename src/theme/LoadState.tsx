import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from './Button';
import { IconAlert } from './icons';
import { FadeIn } from './motion/FadeIn';
import { StateCard } from './StateCard';
import { Text } from './Text';
import { colors, dark } from './tokens';
import { typeset } from './typeset';

export const Loading = ({ text = 'Carregando…' }: { text?: string }) => (
  <View style={styles.loading}>
    <ActivityIndicator size={28} color={dark.greenBright} />
    <Text style={styles.loadingText}>{text}</Text>
  </View>
);

export const FailureSign = () => (
  <View style={styles.sign}>
    <IconAlert size={22} strokeWidth={2.2} color={colors.error} />
  </View>
);

export const LoadFailure = ({ text, onRetry }: { text: string; onRetry: () => void }) => (
  <StateCard drawing={<FailureSign />} text={text}>
    <Button variant="quiet" title="Tentar novamente" style={styles.retry} onPress={onRetry} />
  </StateCard>
);

interface LoadStateProps<Data> {
  /** What `useServerData` gives. */
  of: { data: Data | null; failure: unknown; isRefreshing: boolean; refresh: () => Promise<void> };
  loadingText?: string;
  failureText: string;
  children: (data: Data) => ReactNode;
}

/** The content once it is there; until then its loading, or why it is missing and a way to try again. */
export function LoadState<Data>({ of, loadingText, failureText, children }: LoadStateProps<Data>) {
  if (of.data !== null) return <FadeIn style={styles.content}>{children(of.data)}</FadeIn>;
  if (of.failure && !of.isRefreshing)
    return <LoadFailure text={failureText} onRetry={() => void of.refresh()} />;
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
});
