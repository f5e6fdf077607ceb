import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { dateAndMinute } from '../../utils/clockTexts';
import type { WallReply } from './wallReplyRecords';
import { SocialAuthorName } from '../people/SocialAuthorName';
import { SocialAvatar } from '../people/SocialAvatar';

interface WallReplyRowProps {
  reply: WallReply;
  isOwn: boolean;
  onAnswer: (reply: WallReply) => void;
  onChoose: (reply: WallReply) => void;
}

export const WallReplyRow = memo(({ reply, isOwn, onAnswer, onChoose }: WallReplyRowProps) => {
  const { author, official, answeredName, text, createdAt } = reply;
  return (
    <View style={styles.row}>
      <SocialAvatar avatar={author.avatar} name={author.name} official={official} size={36} />
      <View style={styles.words}>
        <View style={styles.head}>
          <SocialAuthorName {...author} official={official} verified={author.isVerified} />
          {!isOwn && (
            <EdgePressable
              clicks
              accessibilityLabel="Ações da resposta"
              hitSlop={{ top: 6, bottom: 6 }}
              style={styles.more}
              onPress={() => onChoose(reply)}
            >
              <EllipsisVertical aria-hidden size={18} color="#A9BDB1" strokeWidth={2.4} />
            </EdgePressable>
          )}
        </View>
        {answeredName && (
          <Text numberOfLines={1} style={styles.answered}>{`Respondendo ${answeredName}`}</Text>
        )}
        <Text style={styles.text}>{text}</Text>
        <View style={styles.foot}>
          <Text style={styles.when}>{dateAndMinute(createdAt)}</Text>
          <EdgePressable
            clicks
            accessibilityLabel={`Responder ${author.name}`}
            hitSlop={{ top: 6, bottom: 6 }}
            style={styles.answer}
            onPress={() => onAnswer(reply)}
          >
            <Text style={styles.answerText}>Responder</Text>
          </EdgePressable>
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 10,
    paddingTop: 11,
    paddingBottom: 3,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
  },
  words: { flex: 1, minWidth: 0 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 20 },
  more: {
    width: 44,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: -6,
    marginRight: -13,
  },
  answered: { color: '#8FE3AE', ...typeset.small },
  text: { color: '#E9EFEB', ...typeset.text },
  foot: { minHeight: 32, flexDirection: 'row', alignItems: 'center' },
  when: { flexShrink: 1, color: '#A9BDB1', ...typeset.small, fontVariant: ['tabular-nums'] },
  answer: { height: 32, justifyContent: 'center', paddingHorizontal: 14 },
  answerText: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
});
