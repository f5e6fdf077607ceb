import ArrowDown from 'lucide-react-native/icons/arrow-down';
import SendHorizontal from 'lucide-react-native/icons/send-horizontal';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { EdgedFace, type Face } from '../../theme/EdgedFace';
import { EdgePressable } from '../../theme/EdgePressable';
import { FIELD_PLACEHOLDER_COLOR, fieldLook } from '../../theme/fields/fieldLook';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text, TextInput } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import type { ChatFeed } from '../chat/chatFeed';
import { useChatComposer } from '../chat/useChatComposer';
import { CHAT_TEXT_LENGTH, type ChatMessage } from '../model/chatMessages';

const SEND_FACE: Face = {
  colors: [colors.primaryLight, colors.primary],
  start: { x: 0, y: 0 },
  end: { x: 1, y: 0.3 },
  edge: '#0C6B24',
  edgeBelow: 3,
};

function NewsLink({ feed }: { feed: ChatFeed }) {
  const hasNews = useStore(feed.store, (state) => state.hasNews);
  if (!hasNews) return null;
  return (
    <EdgePressable clicks style={styles.news} onPress={feed.showNewest}>
      <ArrowDown aria-hidden size={16} color="#6BE795" strokeWidth={2.4} />
      <Text style={styles.newsText}>Ver novas mensagens</Text>
    </EdgePressable>
  );
}

interface AnswerLineProps {
  answered: ChatMessage;
  disabled: boolean;
  onCancel: () => void;
}

const AnswerLine = ({ answered: { author, text }, disabled, onCancel }: AnswerLineProps) => (
  <View style={styles.line}>
    <Text numberOfLines={1} style={styles.answer}>
      Respondendo <Text style={styles.answeredName}>{author.name}</Text>
      {`: ${text || 'Momento'}`}
    </Text>
    <EdgePressable
      accessibilityLabel="Cancelar resposta"
      disabled={disabled}
      style={styles.cancel}
      onPress={onCancel}
    >
      <Text style={styles.cancelText}>Cancelar</Text>
    </EdgePressable>
  </View>
);

interface SendButtonProps {
  canSend: boolean;
  isSending: boolean;
  onPress: () => void;
}

const SendButton = ({ canSend, isSending, onPress }: SendButtonProps) => (
  <EdgePressable
    clicks
    accessibilityLabel="Enviar mensagem"
    aria-busy={isSending}
    onPress={onPress}
    style={styles.send}
  >
    <FadeIn isHere={canSend} style={styles.sendFace}>
      <EdgedFace face={SEND_FACE} borderRadius={10} />
    </FadeIn>
    {isSending ? (
      <ActivityIndicator size={20} color={colors.textOnPrimary} />
    ) : (
      <SendHorizontal
        aria-hidden
        size={20}
        color={canSend ? colors.textOnPrimary : '#A9BDB1'}
        strokeWidth={2.3}
      />
    )}
  </EdgePressable>
);

interface ChatComposerProps {
  feed: ChatFeed;
  answered: ChatMessage | null;
  endAnswer: () => void;
}

export function ChatComposer({ feed, answered, endAnswer }: ChatComposerProps) {
  const { text, setText, canSend, isSending, send } = useChatComposer(feed, answered, endAnswer);
  const [focused, setFocused] = useState(false);
  const letters = useIsNarrowWindow() ? styles.smallLetters : styles.letters;
  return (
    <View style={styles.bar}>
      <NewsLink feed={feed} />
      {answered && <AnswerLine answered={answered} disabled={isSending} onCancel={endAnswer} />}
      <View style={styles.row}>
        <View
          style={[
            styles.field,
            fieldLook({ hovered: false, focused, failed: false }),
            isSending && styles.off,
          ]}
        >
          {/* Gives the field its height, which a browser does not do by itself. */}
          <Text aria-hidden style={[letters, styles.measure]}>{`${text}\u200B`}</Text>
          <TextInput
            accessibilityLabel="Mensagem"
            placeholder="Escreva uma mensagem..."
            placeholderTextColor={FIELD_PLACEHOLDER_COLOR}
            value={text}
            onChangeText={setText}
            maxLength={CHAT_TEXT_LENGTH}
            multiline
            editable={!isSending}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            style={[letters, styles.input]}
          />
        </View>
        <SendButton canSend={canSend} isSending={isSending} onPress={() => void send()} />
      </View>
    </View>
  );
}

const PADDING = { paddingTop: 11, paddingHorizontal: 12, paddingBottom: 10 };
const LINE_HEIGHT = 21;

const styles = StyleSheet.create({
  bar: {
    paddingTop: 7,
    paddingHorizontal: 12,
    paddingBottom: 8,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
    backgroundColor: dark.bgElev,
  },
  news: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    marginTop: -7,
  },
  newsText: { color: '#D9F7E3', ...typeset.hint, fontWeight: '600' },
  line: { height: 36, flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: -5, marginBottom: 3 },
  answer: { flex: 1, color: dark.textSecond, ...typeset.hint },
  answeredName: { color: '#8FE3AE', fontWeight: '700' },
  cancel: { height: 44, justifyContent: 'center' },
  cancelText: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  field: {
    flex: 1,
    minWidth: 0,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(28,187,61,0.32)',
    backgroundColor: '#0F2A0D',
  },
  off: { opacity: 0.5 },
  letters: { fontSize: 15, lineHeight: LINE_HEIGHT },
  smallLetters: { fontSize: 14, lineHeight: LINE_HEIGHT },
  measure: { ...PADDING, maxHeight: 5 * LINE_HEIGHT + 21, opacity: 0 },
  input: {
    ...StyleSheet.absoluteFill,
    ...PADDING,
    color: '#E5FFE5',
    textAlignVertical: 'top',
    // The field shows the focus; only a solid outline heeds its width in browsers.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  send: {
    width: 44,
    height: 41,
    marginBottom: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: dark.cardHi,
  },
  sendFace: { ...StyleSheet.absoluteFill, zIndex: -1 },
});
