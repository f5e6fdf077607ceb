import { useIsFocused } from '@react-navigation/native';
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import SendHorizontal from 'lucide-react-native/icons/send-horizontal';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { apiUrl } from '../../services/api';
import { EdgedFace, type Face } from '../../theme/EdgedFace';
import { EdgePressable } from '../../theme/EdgePressable';
import { TextArea } from '../../theme/fields/TextArea';
import { CachedImage } from '../../theme/images/CachedImage';
import { READ_ALOUD } from '../../theme/LiveText';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { CHAT_TEXT_LENGTH } from '../../utils/sharedLimits';
import type { ChatFeed } from './chatFeed';
import { useChatComposer } from './useChatComposer';
import type { ChatMessage } from './chatMessages';
import type { SharedMomentMedia } from '../moments/moments';
import { useMomentsEnabled, useMomentsStore } from '../moments.store';
import { MomentsSheet } from '../MomentsSheet';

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

interface TakeBackProps {
  title: string;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

const TakeBack = ({ title, label, disabled, onPress }: TakeBackProps) => (
  <EdgePressable clicks accessibilityLabel={label} disabled={disabled} style={styles.back} onPress={onPress}>
    <Text style={styles.backText}>{title}</Text>
  </EdgePressable>
);

const Answered = ({ author, text }: ChatMessage) => (
  <Text {...READ_ALOUD} numberOfLines={1} style={styles.lineText}>
    Respondendo <Text style={styles.answeredName}>{author.name}</Text>
    {`: ${text || 'Momento'}`}
  </Text>
);

const Attached = ({ url }: SharedMomentMedia) => (
  <>
    <CachedImage source={{ uri: apiUrl(url) }} accessible={false} style={styles.picture} />
    <Text style={styles.lineText}>Momento anexado. Legenda opcional.</Text>
  </>
);

/** In browsers a tap takes the keys from the field, and with them a phone's keyboard. */
const LEAVES_KEYBOARD = { onMouseDown: (event: Event) => event.preventDefault() };

interface SendButtonProps {
  canSend: boolean;
  isSending: boolean;
  onPress: () => void;
}

const SendButton = ({ canSend, isSending, onPress }: SendButtonProps) => (
  <EdgePressable
    {...LEAVES_KEYBOARD}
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
      <Spinner isTold size={20} color={colors.textOnPrimary} />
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

export function ChatComposer({ feed }: { feed: ChatFeed }) {
  const composer = useChatComposer(feed);
  const { text, attachment, answered, change, isSending } = composer;
  const status = useMomentsStore((state) => state.status);
  const canAttach = useMomentsEnabled() && status?.chat === true;
  const [isPicking, setIsPicking] = useState(false);
  const isInFront = useIsFocused();
  return (
    <View style={styles.bar}>
      <NewsLink feed={feed} />
      {answered && (
        <View style={styles.line}>
          <Answered {...answered} />
          <TakeBack
            title="Cancelar"
            label="Cancelar resposta"
            disabled={isSending}
            onPress={() => change({ answered: null })}
          />
        </View>
      )}
      {attachment && (
        <View style={[styles.line, styles.attachment]}>
          <Attached {...attachment.media} />
          <TakeBack
            title="Remover"
            label="Remover momento"
            disabled={isSending}
            onPress={() => change({ attachment: null })}
          />
        </View>
      )}
      <View style={styles.row}>
        {/* The field keeps its place when the button comes. */}
        {!status && <View style={styles.attach} />}
        {canAttach && (
          <EdgePressable
            clicks
            accessibilityLabel="Anexar momento"
            disabled={isSending}
            style={styles.attach}
            onPress={() => setIsPicking(true)}
          >
            <ImagePlus aria-hidden size={21} color={dark.textSecond} strokeWidth={2} />
          </EdgePressable>
        )}
        <TextArea
          label="Mensagem"
          placeholder={attachment ? 'Legenda (opcional)' : 'Escreva uma mensagem...'}
          value={text}
          onChangeText={(typed) => change({ text: typed })}
          maxLength={CHAT_TEXT_LENGTH}
          mostLines={5}
          busy={isSending}
          style={styles.field}
        />
        <SendButton canSend={composer.canSend} isSending={isSending} onPress={() => void composer.send()} />
      </View>
      {canAttach && (
        <MomentsSheet
          visible={isPicking && isInFront}
          onClose={() => setIsPicking(false)}
          onPick={(choice, media) => {
            change({ attachment: { choice, media } });
            setIsPicking(false);
          }}
        />
      )}
    </View>
  );
}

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
  attachment: { height: 44, marginTop: 0, marginBottom: 8 },
  picture: { width: 44, height: 44, borderRadius: 8 },
  lineText: { flex: 1, color: dark.textSecond, ...typeset.hint },
  answeredName: { color: '#8FE3AE', fontWeight: '700' },
  back: { height: 44, justifyContent: 'center' },
  backText: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  field: { flex: 1, minWidth: 0 },
  attach: { width: 34, height: 44, alignItems: 'center', justifyContent: 'center', marginLeft: -4 },
  send: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    backgroundColor: dark.cardHi,
  },
  // Hides the border, and leaves room for its own edge.
  sendFace: { position: 'absolute', top: -1, left: -1, right: -1, bottom: 2, zIndex: -1 },
});
