import { Pressable, StyleSheet } from 'react-native';
import { useStore, type StoreApi } from 'zustand';
import { IconAlert } from '../../theme/icons';
import { Notice } from '../../theme/Notice';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';

interface SocialErrorLineProps {
  feed: {
    store: Pick<StoreApi<{ error: string }>, 'getState' | 'getInitialState' | 'subscribe'>;
    load: () => Promise<void>;
  };
}

/** What went wrong last. A tap asks for the feed again. */
export function SocialErrorLine({ feed }: SocialErrorLineProps) {
  const error = useStore(feed.store, (state) => state.error);
  if (!error) return null;
  return (
    <Pressable accessibilityRole="button" accessibilityLiveRegion="polite" onPress={() => void feed.load()}>
      <Notice danger icon={IconAlert} style={styles.notice}>
        <Text style={styles.text}>{error}</Text>
      </Notice>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  notice: { marginBottom: 8 },
  text: { color: '#FBE3E0', ...typeset.note },
});
