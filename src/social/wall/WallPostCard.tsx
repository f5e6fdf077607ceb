/*
 * Draws one post of the wall: its head, then the text, moment, champion card and poll as far as it
 * has them, then the row of actions. Likes, votes and opening the replies go straight to the wall,
 * while the menu button passes the post up through onChoose. The card holds no copy of likes or
 * votes, so a change shows when a new post comes in from above.
 */
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import Heart from 'lucide-react-native/icons/heart';
import { memo, useId, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconMessage } from '../../theme/icons';
import { GrowingTexts, Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { dateAndMinute } from '../../utils/clockTexts';
import type { WallPost } from './wallPosts';
import type { Wall } from './openWall';
import { TournamentChampionWallCard } from './TournamentChampionWallCard';
import { MomentMedia } from '../moments/MomentMedia';
import { SocialAuthorName } from '../people/SocialAuthorName';
import { SocialAvatar } from '../people/SocialAvatar';
import { WallPollBlock } from './WallPollBlock';

const LIKED = '#15dc74';

/**
 * Gets the whole post spread into its props. A pinned post has " · Fixada" after its date.
 */
const PostHead = ({ author, official, createdAt, pinned }: WallPost) => (
  <View style={styles.head}>
    <SocialAvatar avatar={author.avatar} name={author.name} official={official} size={36} />
    <View style={styles.headTexts}>
      <SocialAuthorName {...author} official={official} verified={author.isVerified} />
      <Text style={styles.when}>{`${dateAndMinute(createdAt)}${pinned ? ' · Fixada' : ''}`}</Text>
    </View>
  </View>
);

interface CountButtonProps {
  accessibilityLabel: string;
  count: number;
  color?: string;
  onPress: () => Promise<void>;
  /** The drawing before the count. */
  children: ReactNode;
}

/**
 * A drawing with a number after it, for likes and replies. The label names the action and does not
 * hold the number, so the count is also given as the accessibility value and by reference to the
 * text.
 */
function CountButton({
  accessibilityLabel,
  count,
  color = colors.textPrimary,
  onPress,
  children,
}: CountButtonProps) {
  // Belongs to this one button: a like on its way does not mark the replies button as busy.
  const { isBusy, run } = useSingleRequest();
  // Many cards are on the screen at once; a fixed id would let each button point to the count of
  // another card.
  const countId = useId();
  return (
    <EdgePressable
      clicks
      busy={isBusy}
      accessibilityLabel={accessibilityLabel}
      accessibilityValue={{ text: String(count) }}
      aria-describedby={countId}
      style={styles.action}
      onPress={() => void run(onPress)}
    >
      {children}
      <Text id={countId} style={[styles.count, { color }]}>
        {count}
      </Text>
    </EdgePressable>
  );
}

/**
 * Keeps no state: heart, number and label follow the post. The whole post goes to toggleLike, so
 * the wall can see from it whether it is liked now.
 */
function LikeButton({ post, wall }: { post: WallPost; wall: Wall }) {
  const color = post.liked ? LIKED : colors.textPrimary;
  return (
    <CountButton
      accessibilityLabel={post.liked ? 'Descurtir publicação' : 'Curtir publicação'}
      count={post.likes}
      color={color}
      onPress={() => wall.toggleLike(post)}
    >
      <Heart aria-hidden size={20} color={color} fill={post.liked ? LIKED : 'none'} strokeWidth={2} />
    </CountButton>
  );
}

interface WallPostCardProps {
  post: WallPost;
  wall: Wall;
  onChoose: (post: WallPost) => void;
}

/**
 * memo skips the drawing while post, wall and onChoose are the same objects as before. A change to
 * a post must therefore come as a new object; one written into the old object would not show. For
 * the same reason onChoose should be a stable function, or every card is drawn again with its
 * parent.
 */
export const WallPostCard = memo(({ post, wall, onChoose }: WallPostCardProps) => (
  <GrowingTexts value>
    <View style={styles.card}>
      <PostHead {...post} />
      {post.text !== '' && <Text style={styles.text}>{post.text}</Text>}
      {post.media && (
        <View style={styles.media}>
          <MomentMedia
            media={post.media}
            author={{ name: post.author.name, avatar: post.author.avatar, official: post.official }}
            maxHeight={320}
          />
        </View>
      )}
      {post.card && <TournamentChampionWallCard {...post.card} />}
      {post.poll && (
        <WallPollBlock poll={post.poll} onVote={(optionId) => wall.castVote(post.id, optionId)} />
      )}
      <View style={styles.actions}>
        <LikeButton post={post} wall={wall} />
        <CountButton
          accessibilityLabel="Ver respostas"
          count={post.replies}
          onPress={() => wall.openReplies(post.id)}
        >
          <IconMessage size={20} strokeWidth={2} />
        </CountButton>
        <EdgePressable
          clicks
          accessibilityLabel="Ações da publicação"
          style={styles.more}
          onPress={() => onChoose(post)}
        >
          <EllipsisVertical aria-hidden size={18} color="#A9BDB1" strokeWidth={2.4} />
        </EdgePressable>
      </View>
    </View>
  </GrowingTexts>
));

/**
 * The negative margins take back the room that the touch areas add. The actions start 11 further
 * left, which is the padding of a button, so the heart lines up with the text above. The menu
 * button is 44 wide around an icon of 18, with 13 free on each side; moved 16 to the right, past
 * the card's padding of 14, its icon ends 11 from the border.
 */
const styles = StyleSheet.create({
  card: {
    paddingTop: 12,
    paddingHorizontal: 14,
    paddingBottom: 4,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  headTexts: { flex: 1, minWidth: 0 },
  when: { color: '#A9BDB1', ...typeset.small, fontVariant: ['tabular-nums'] },
  text: { color: '#E9EFEB', ...typeset.text, marginTop: 9 },
  media: { marginTop: 10 },
  actions: { flexDirection: 'row', alignItems: 'center', marginTop: 4, marginLeft: -11 },
  // They touch each other: 22 px between what is seen.
  action: {
    minWidth: 44,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    paddingHorizontal: 11,
  },
  count: { ...typeset.row, fontWeight: '600', fontVariant: ['tabular-nums'] },
  more: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: 'auto',
    marginRight: -16,
  },
});
