import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import { memo, useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { FadeIn } from '../../theme/motion/FadeIn';
import { GrowingTexts, Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { chatTime, type ChatMessage } from './chatMessages';
import { MomentMedia } from '../moments/MomentMedia';
import { SocialAuthorName } from '../people/SocialAuthorName';
import { ChatAuthorAvatar } from './ChatAuthorAvatar';

type Select = (message: ChatMessage) => void;

const AuthorName = ({ author, official, teamRole }: ChatMessage) => (
  <SocialAuthorName
    name={author.name}
    vip={author.vip}
    glow={author.glow}
    verified={author.isVerified}
    official={official}
    teamRole={teamRole}
  />
);

const Quote = ({ authorName, text }: NonNullable<ChatMessage['replyTo']>) => (
  <View style={styles.quote}>
    <Text numberOfLines={1} style={styles.quoteName}>
      {authorName}
    </Text>
    <Text numberOfLines={2} style={styles.quoteText}>
      {text}
    </Text>
  </View>
);

const Content = ({ message, isOwn }: { message: ChatMessage; isOwn: boolean }) => {
  const { author, official, teamRole, replyTo, text, media } = message;
  return (
    <>
      {replyTo && <Quote {...replyTo} />}
      {text !== '' && <Text style={[styles.text, isOwn && styles.ownText]}>{text}</Text>}
      {media && (
        <View style={styles.media}>
          <MomentMedia media={media} author={{ ...author, official, teamRole }} maxHeight={220} />
        </View>
      )}
    </>
  );
};

const OwnRow = ({ message }: { message: ChatMessage }) => (
  <View style={styles.ownRow}>
    <Gradient
      colors={['#165A32', '#124A29']}
      accessibilityLabel={`${message.author.name}: ${message.text}`}
      style={[styles.bubble, styles.ownBubble, message.media && styles.wide]}
    >
      <View style={styles.head}>
        <AuthorName {...message} />
        <Text style={[styles.time, styles.ownTime]}>{chatTime(message.createdAt)}</Text>
      </View>
      <Content message={message} isOwn />
    </Gradient>
  </View>
);

function OtherRow({ message, onSelect }: { message: ChatMessage; onSelect: Select }) {
  const { author, text, createdAt, media } = message;
  const select = () => onSelect(message);
  return (
    <View style={styles.row}>
      <ChatAuthorAvatar {...message} />
      {/* The buttons inside are reached by keys and readers; holding the bubble is a finger's way. */}
      <Pressable
        accessible={false}
        focusable={false}
        accessibilityLabel={`${author.name}: ${text}`}
        onLongPress={select}
        style={[styles.bubble, media && styles.wide]}
      >
        <View style={styles.head}>
          {author.id ? (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`Ações para ${author.name}`}
              onPress={select}
              style={styles.name}
            >
              <AuthorName {...message} />
            </Pressable>
          ) : (
            <AuthorName {...message} />
          )}
          <Text style={styles.time}>{chatTime(createdAt)}</Text>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Ações da mensagem"
            onPress={select}
            style={styles.more}
          >
            <EllipsisVertical aria-hidden size={18} color="#A9BDB1" strokeWidth={2.4} />
          </Pressable>
        </View>
        <Content message={message} isOwn={false} />
      </Pressable>
    </View>
  );
}

/** Nobody looks for what was there before. */
const Still = ({ children }: { children: ReactNode }) => children;
const Arriving = ({ children }: { children: ReactNode }) => <FadeIn rises>{children}</FadeIn>;

interface ChatMessageRowProps {
  message: ChatMessage;
  isOwn: boolean;
  /** Whether it comes alone to a list that already stands. */
  hasArrived: (message: ChatMessage) => boolean;
  onSelect: Select;
}

/** Drawn once: a new message draws itself and none of the others. */
export const ChatMessageRow = memo(({ message, isOwn, hasArrived, onSelect }: ChatMessageRowProps) => {
  const [Frame] = useState(() => (hasArrived(message) ? Arriving : Still));
  return (
    <GrowingTexts value>
      <Frame>
        {isOwn ? <OwnRow message={message} /> : <OtherRow message={message} onSelect={onSelect} />}
      </Frame>
    </GrowingTexts>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingRight: 4 },
  // Long bubbles of both kinds begin on the same line.
  ownRow: { alignItems: 'flex-end', paddingLeft: 46 },
  bubble: {
    flexShrink: 1,
    minWidth: 0,
    paddingTop: 7,
    paddingHorizontal: 12,
    paddingBottom: 9,
    borderRadius: 14,
    borderTopLeftRadius: 4,
    backgroundColor: '#1A2420',
  },
  ownBubble: { maxWidth: '100%', borderTopLeftRadius: 14, borderTopRightRadius: 4 },
  wide: { width: '100%' },
  media: { marginTop: 8 },
  head: { minHeight: 22, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, minWidth: 0 },
  time: { flexShrink: 0, marginLeft: 'auto', paddingLeft: 4, color: '#A9BDB1', ...typeset.tiny },
  ownTime: { color: '#CFE5D6' },
  // As large as a finger, around dots that stand close to the time.
  more: {
    width: 44,
    height: 44,
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: -11,
    marginLeft: -17,
    marginRight: -20,
  },
  quote: {
    marginTop: 4,
    marginBottom: 5,
    paddingVertical: 5,
    paddingLeft: 9,
    paddingRight: 10,
    borderRadius: 8,
    borderTopLeftRadius: 4,
    borderBottomLeftRadius: 4,
    borderLeftWidth: 3,
    borderLeftColor: dark.greenBright,
    backgroundColor: 'rgba(0,0,0,0.26)',
  },
  quoteName: { color: '#8FE3AE', ...typeset.small, fontWeight: '700' },
  quoteText: { color: '#D3DED7', ...typeset.hint },
  text: { marginTop: 1, color: '#E9EFEB', ...typeset.text },
  ownText: { color: dark.text },
});
