/*
 * Shows the wall's head, its posts and the three sheets that open over them, with one wall object
 * shared by them all. Posts and replies report what was chosen through setChosen, and that choice
 * opens the actions sheet until it is closed. The sheets are told whether the screen has focus, so
 * that they do not stay over another screen.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SocialErrorLine } from '../parts/SocialErrorLine';
import type { WallPost } from './wallPosts';
import type { WallReply } from './wallReplyRecords';
import { WallActionsSheet } from './WallActionsSheet';
import { WallComposeSheet } from './WallComposeSheet';
import { WallHead } from './WallHead';
import { WallPosts } from './WallPosts';
import { WallRepliesSheet } from './WallRepliesSheet';
import { openWall } from './openWall';

/** What players have posted this week. */
export function SocialWall() {
  // openWall is handed over uncalled: React calls it for the first render and keeps the result.
  const [wall] = useState(openWall);
  // follow has to stay the same function between renders, or the effect would stop and start again
  // with each one.
  useFocusEffect(wall.follow);
  const isFocused = useIsFocused();
  const [isComposing, setIsComposing] = useState(false);
  const [chosen, setChosen] = useState<WallPost | WallReply | null>(null);
  return (
    <View style={styles.wall}>
      <WallHead wall={wall} onCompose={() => setIsComposing(true)} />
      <View style={styles.wall}>
        <WallPosts wall={wall} onChoose={setChosen} />
        {/* Over them: who taps again at once would else vote in the poll that has moved there. */}
        <View style={styles.error}>
          <SocialErrorLine feed={wall} />
        </View>
      </View>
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

const styles = StyleSheet.create({
  wall: { flex: 1, minHeight: 0 },
  error: { position: 'absolute', top: 8, left: 12, right: 12, pointerEvents: 'box-none' },
});
