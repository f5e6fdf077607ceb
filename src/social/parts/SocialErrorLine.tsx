import { Pressable, StyleSheet } from 'react-native';
import { useStore, type StoreApi } from 'zustand';
import { IconAlert } from '../../theme/icons';
import { READ_ALOUD } from '../../theme/LiveText';
import { Notice } from '../../theme/Notice';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';

interface SocialErrorLineProps {
  feed: {
    store: Pick<StoreApi<{ error: string }>, 'getState' | 'getInitialState' | 'subscribe'>;
    load: () => Promise<void>;
  };
}

/** What the player has tried in vain. A tap takes it away, and asks for the feed again. */
export function SocialErrorLine({ feed }: SocialErrorLineProps) {
  const error = useStore(feed.store, (state) => state.error);
  if (!error) return null;
  return (
    <Pressable accessibilityRole="button" onPress={() => void feed.load()}>
      <Notice danger icon={IconAlert} style={styles.notice}>
        <Text {...READ_ALOUD} style={styles.text}>
          {error}
        </Text>
      </Notice>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  notice: { marginBottom: 8 },
  text: { color: '#FBE3E0', ...typeset.note },
});
