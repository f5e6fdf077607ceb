import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WallPost } from './model/wallPosts';
import type { WallReply } from './model/wallReplies';
import { SocialErrorLine } from './parts/SocialErrorLine';
import { WallActionsSheet } from './parts/WallActionsSheet';
import { WallComposeSheet } from './parts/WallComposeSheet';
import { WallHead } from './parts/WallHead';
import { WallPosts } from './parts/WallPosts';
import { WallRepliesSheet } from './parts/WallRepliesSheet';
import { openWall } from './wall/openWall';

/** What players have posted this week. */
export function SocialWall() {
  const [wall] = useState(openWall);
  const isFocused = useIsFocused();
  const [isComposing, setIsComposing] = useState(false);
  const [chosen, setChosen] = useState<WallPost | WallReply | null>(null);
  useFocusEffect(useCallback(() => wall.follow(), [wall]));
  return (
    <View style={styles.wall}>
      <WallHead store={wall.store} onCompose={() => setIsComposing(true)} />
      <SocialErrorLine feed={wall} />
      <WallPosts wall={wall} onChoose={setChosen} />
      <WallComposeSheet
        wall={wall}
        visible={isComposing && isFocused}
        onClose={() => setIsComposing(false)}
      />
      <WallRepliesSheet wall={wall} isFocused={isFocused} onChoose={setChosen} />
      <WallActionsSheet wall={wall} target={chosen} isFocused={isFocused} onClose={() => setChosen(null)} />
    </View>
  );
}

const styles = StyleSheet.create({ wall: { flex: 1, minHeight: 0 } });
