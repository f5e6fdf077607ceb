import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import { useStore } from 'zustand';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { useAuthStore } from '../../store/auth.store';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { EdgePressable } from '../../theme/EdgePressable';
import { FadingScroll } from '../../theme/FadingScroll';
import { TextArea } from '../../theme/fields/TextArea';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { UnseenNews } from '../../theme/UnseenNews';
import { WALL_TEXT_LENGTH } from '../../utils/sharedLimits';
import { changeReplyDraft, useReplyDraft } from './replyDrafts';
import type { WallReply } from './wallReplyRecords';
import type { Wall } from './openWall';
import { EmptyBench } from '../parts/EmptyBench';
import { SocialErrorLine } from '../parts/SocialErrorLine';
import { SocialSheet } from '../parts/SocialSheet';
import { WallReplyRow } from './WallReplyRow';

function EarlierReplies({ onPress }: { onPress: () => Promise<void> }) {
  const { isBusy, run } = useSingleRequest();
  return (
    <EdgePressable clicks busy={isBusy} style={styles.earlier} onPress={() => void run(onPress)}>
      <Text style={styles.link}>Carregar respostas anteriores</Text>
    </EdgePressable>
  );
}

const AnsweredLine = ({ name, onCancel }: { name: string; onCancel: () => void }) => (
  <View style={styles.answered}>
    <Text numberOfLines={1} style={styles.answeredText}>
      {'Respondendo '}
      <Text style={styles.answeredName}>{name}</Text>.
    </Text>
    <EdgePressable clicks accessibilityLabel="Cancelar resposta" style={styles.cancel} onPress={onCancel}>
      <Text style={styles.link}>Cancelar</Text>
    </EdgePressable>
  </View>
);

interface WallRepliesSheetProps {
  wall: Wall;
  isFocused: boolean;
  onChoose: (reply: WallReply) => void;
}

export function WallRepliesSheet({ wall, isFocused, onChoose }: WallRepliesSheetProps) {
  const open = useStore(wall.store, (state) => state.replies);
  const playerId = useAuthStore(({ user }) => user?.id);
  const postId = open?.postId ?? '';
  const { text, answered } = useReplyDraft(postId);
  const change = (changed: Parameters<typeof changeReplyDraft>[1]) => changeReplyDraft(postId, changed);
  const [sentCount, setSentCount] = useState(0);
  const { isBusy, run } = useSingleRequest();
  const list = useRef<ScrollView>(null);
  /** Their own reply is the last one. */
  const goesToEnd = useRef(false);
  const { closeReplies, sendReply, moreReplies } = wall;
  const answeredName = answered?.author.name;

  const choose = useCallback(
    (reply: WallReply) => {
      closeReplies();
      onChoose(reply);
    },
    [closeReplies, onChoose],
  );
  const answer = useCallback((reply: WallReply) => changeReplyDraft(postId, { answered: reply }), [postId]);
  const reply = async () => {
    if (text.trim() === '') return;
    await sendReply(postId, { text, replyTo: answered?.id }, () => {
      change({ text: '', answered: null });
      setSentCount((count) => count + 1);
      goesToEnd.current = true;
    });
  };

  return (
    <SocialSheet
      visible={isFocused && open !== null}
      onClose={closeReplies}
      head={
        <>
          <DialogTitle style={styles.title}>Respostas</DialogTitle>
          <SocialErrorLine feed={wall} />
        </>
      }
      list={
        <FadingScroll
          ref={list}
          color={dark.cardHi}
          style={styles.list}
          onContentSizeChange={() => {
            if (goesToEnd.current) list.current?.scrollToEnd();
            goesToEnd.current = false;
          }}
          alwaysBounceVertical={false}
        >
          {open?.replies.length === 0 && <EmptyBench />}
          {open?.older && <EarlierReplies onPress={moreReplies} />}
          {open?.replies.map((entry) => (
            <WallReplyRow
              key={entry.id}
              reply={entry}
              isOwn={entry.author.id === playerId}
              onAnswer={answer}
              onChoose={choose}
            />
          ))}
        </FadingScroll>
      }
      foot={
        <View style={styles.foot}>
          <UnseenNews news={sentCount > 0 ? { id: sentCount, text: 'Resposta enviada.' } : null} />
          {answeredName && <AnsweredLine name={answeredName} onCancel={() => change({ answered: null })} />}
          <TextArea
            value={text}
            onChangeText={(typed) => change({ text: typed })}
            maxLength={WALL_TEXT_LENGTH}
            mostLines={4}
            placeholder={answeredName ? `Resposta para ${answeredName}` : 'Escreva uma resposta...'}
          />
          <View style={styles.buttons}>
            <Button variant="quiet" title="Fechar" style={styles.button} onPress={closeReplies} />
            <Button
              title="Responder"
              loading={isBusy}
              style={styles.button}
              onPress={() => void run(reply)}
            />
          </View>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  title: { color: colors.textPrimary, ...typeset.title, marginBottom: 4 },
  list: { maxHeight: 280 },
  earlier: { height: 44, alignItems: 'center', justifyContent: 'center' },
  link: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
  foot: { marginTop: 12 },
  answered: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  answeredText: { flexShrink: 1, color: dark.textSecond, ...typeset.hint },
  answeredName: { color: '#8FE3AE', fontWeight: '700' },
  cancel: { height: 44, justifyContent: 'center', marginVertical: -9 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 12 },
  button: { flex: 1, height: 46, paddingVertical: 0, paddingHorizontal: 12 },
});
