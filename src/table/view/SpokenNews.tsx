import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { useGameTableState } from '../session/GameTableProvider';

/** The table for who cannot see it. The last words stay, to be read again. */
export function SpokenNews() {
  const news = useGameTableState((state) => state.news);
  return (
    <View accessibilityLiveRegion="polite" collapsable={false} style={styles.unseen}>
      {news && (
        <Text key={news.id} style={styles.text}>
          {news.text}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Android's screen reader skips what has no size, or no opacity.
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', pointerEvents: 'none' },
  text: { color: 'transparent', fontSize: 1, lineHeight: 1 },
});
