import { StyleSheet, View } from 'react-native';
import { Text } from './Text';

export const unseenText = { color: 'transparent', fontSize: 1, lineHeight: 1 } as const;

interface UnseenNewsProps {
  /** None before the first. The same words under another id are said again. */
  news?: { id: string | number; text: string } | null;
}

/** For who cannot see what has just changed. The last words stay, to be read again. */
export const UnseenNews = ({ news }: UnseenNewsProps) => (
  <View accessibilityLiveRegion="polite" collapsable={false} style={styles.unseen}>
    {news && (
      <Text key={news.id} style={unseenText}>
        {news.text}
      </Text>
    )}
  </View>
);

/** For a screen whose design draws no title, or draws it only once there is something to show. */
export const UnseenTitle = ({ title }: { title: string }) => (
  <View style={styles.unseen}>
    <Text accessibilityRole="header" style={unseenText}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  // Android's screen reader skips what has no size, or no opacity.
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', pointerEvents: 'none' },
});
