/*
 * Draws a poll as a column of options that are both the buttons for voting and the display of the
 * result. The poll comes in from outside and a vote goes out through onVote; what is kept here is
 * which option was pressed last. The player's own choice gets a light face and a tick, and a
 * closed poll can still be read but not voted in.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { EdgePressable } from '../../theme/EdgePressable';
import { ivoryFace } from '../../theme/IvoryTile';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { dateAndMinute } from '../../utils/clockTexts';
import type { WallPoll } from './wallPosts';

/**
 * The edge of 2 below is matched by the marginBottom of 2 in the style "mine"; change them
 * together.
 */
const CHOSEN_FACE = { ...ivoryFace, edgeRight: 1, edgeBelow: 2 };

interface WallPollBlockProps {
  poll: WallPoll;
  /**
   * The promise should last as long as the request, since the busy sign follows it.
   */
  onVote: (optionId: string) => Promise<void>;
}

export function WallPollBlock({ poll: { options, myVote, closed, endsAt }, onVote }: WallPollBlockProps) {
  const { isBusy, run } = useSingleRequest();
  const [pressed, setPressed] = useState('');
  const vote = (optionId: string) =>
    run(() => {
      // Remembers the option so that the busy sign shows on it and not on its neighbours.
      setPressed(optionId);
      return onVote(optionId);
    });
  // Votes that are null count as 0. With 3 and 1 the sum is 4 and the bars fill to 0.75 and 0.25.
  // With a sum of 0 no bars are drawn, which also avoids dividing by zero.
  const allVotes = options.reduce((sum, { votes }) => sum + (votes ?? 0), 0);
  return (
    <View style={styles.poll}>
      {options.map(({ id, text, votes }) => {
        const isMine = id === myVote;
        // Compared with null because 0 is a count to show: it gives " · 0", while null gives
        // nothing.
        const count = votes === null ? '' : ` · ${votes}`;
        return (
          <EdgePressable
            key={id}
            clicks
            face={isMine ? CHOSEN_FACE : undefined}
            busy={isBusy && id === pressed}
            disabled={closed}
            style={[
              styles.option,
              allVotes > 0 && styles.counted,
              isMine && styles.mine,
              closed && styles.closed,
            ]}
            onPress={() => void vote(id)}
          >
            <Text
              style={[styles.text, isMine && styles.mineText]}
            >{`${text}${count}${isMine ? ' ✓' : ''}`}</Text>
            {allVotes > 0 && (
              <ProgressBar
                share={(votes ?? 0) / allVotes}
                height={3}
                color={isMine ? ivory.prize : undefined}
                style={[styles.bar, isMine && styles.mineBar]}
              />
            )}
          </EdgePressable>
        );
      })}
      <Text style={styles.end}>{`Encerra em ${dateAndMinute(endsAt)}`}</Text>
    </View>
  );
}

/**
 * A counted option has 17 below its text: the bar sits 8 from the bottom and is 3 high, which
 * leaves 6 between them.
 */
const styles = StyleSheet.create({
  poll: { gap: 8, marginTop: 10 },
  option: {
    minHeight: 46,
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
    backgroundColor: '#0B160F',
  },
  counted: { minHeight: 50, paddingBottom: 17 },
  // Its edge shows below.
  mine: { borderWidth: 0, backgroundColor: 'transparent', marginBottom: 2 },
  // There is nothing to choose any more, and all to read.
  closed: { opacity: 1 },
  text: { color: '#E9EFEB', ...typeset.label, fontWeight: '600', fontVariant: ['tabular-nums'] },
  mineText: { color: ivory.ink, fontWeight: '700' },
  bar: { position: 'absolute', left: 13, right: 13, bottom: 8 },
  mineBar: { backgroundColor: 'rgba(19,33,26,0.14)' },
  end: { color: '#A9BDB1', ...typeset.small },
});
