import { useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { noteDeparture } from '../../theme/dialogs/TapShield';
import { EdgePressable } from '../../theme/EdgePressable';
import { screenScrollStyle } from '../../theme/layout';
import { LoadFailure } from '../../theme/LoadState';
import { longListPace } from '../../theme/longListPace';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { WallPost } from './wallPosts';
import type { Wall } from './openWall';
import { EmptyBench } from '../parts/EmptyBench';
import { WallPostCard } from './WallPostCard';

function OlderPosts({ wall, onReplaced }: { wall: Wall; onReplaced: () => void }) {
  const hasOlder = useStore(wall.store, ({ older }) => older !== null);
  const { isBusy, run } = useSingleRequest();
  if (!hasOlder) return null;
  const load = async () => {
    // The next posts come up under the finger.
    noteDeparture();
    const last = wall.store.getState().posts.at(-1);
    await wall.morePosts();
    if (!wall.store.getState().posts.some(({ id }) => id === last?.id)) onReplaced();
  };
  return (
    <EdgePressable clicks busy={isBusy} style={styles.older} onPress={() => void run(load)}>
      <Text style={styles.olderText}>Carregar mais publicações</Text>
    </EdgePressable>
  );
}

function NoPosts({ wall }: { wall: Wall }) {
  const isNew = useStore(wall.store, (state) => state.isNew);
  const failure = useStore(wall.store, (state) => state.failure);
  if (failure) return <LoadFailure text={failure} onRetry={() => void wall.load()} />;
  if (isNew) return <Spinner size={28} color={dark.greenBright} style={styles.spinner} />;
  return <EmptyBench text="Ainda não há publicações nos últimos 7 dias." />;
}

const Gap = () => <View style={styles.gap} />;

interface WallPostsProps {
  wall: Wall;
  onChoose: (post: WallPost) => void;
}

export function WallPosts({ wall, onChoose }: WallPostsProps) {
  const posts = useStore(wall.store, (state) => state.posts);
  const list = useRef<FlatList>(null);
  const showTop = () => list.current?.scrollToOffset({ offset: 0, animated: false });
  return (
    <FlatList
      ref={list}
      data={posts}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <WallPostCard post={item} wall={wall} onChoose={onChoose} />}
      ItemSeparatorComponent={Gap}
      ListEmptyComponent={<NoPosts wall={wall} />}
      ListFooterComponent={<OlderPosts wall={wall} onReplaced={showTop} />}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 80 }}
      {...longListPace}
      style={screenScrollStyle}
      contentContainerStyle={styles.posts}
    />
  );
}

const styles = StyleSheet.create({
  posts: { paddingVertical: 10, paddingHorizontal: 14 },
  gap: { height: 8 },
  spinner: { marginTop: 24 },
  older: { height: 48, alignItems: 'center', justifyContent: 'center' },
  olderText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
});
