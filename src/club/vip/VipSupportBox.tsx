import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import { FieldError } from '../../theme/fields/FieldError';
import { useFieldFocus } from '../../theme/fields/useFieldFocus';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text, TextInput } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { serverErrorText } from '../../utils/serverErrorText';
import { readVipSupport, vipSupportAnswer, type VipSupportMessage } from './vipSupport';
import { VipButton } from './VipButton';
import { VipCard } from './VipCard';

const PATH = '/game/me/vip/support';
const SHORTEST_TEXT = 3;

function Field(input: ComponentProps<typeof TextInput>) {
  const [isFocused, focusHandlers] = useFieldFocus({});
  return (
    <TextInput
      accessibilityLabel={input.placeholder}
      placeholderTextColor="#A9BCCB"
      cursorColor={VIP_BLUE}
      {...input}
      {...focusHandlers}
      style={[styles.field, input.multiline && styles.longField, isFocused && styles.focused]}
    />
  );
}

function Message({ subject, message, ...question }: VipSupportMessage) {
  return (
    <View style={styles.message}>
      <Text style={styles.subject}>{subject}</Text>
      <Text style={styles.text}>{message}</Text>
      <Text style={[styles.answer, question.status !== 'ANSWERED' && !question.reply && styles.open]}>
        {vipSupportAnswer(question)}
      </Text>
    </View>
  );
}

/** Members write here, and read what they are answered. */
export function VipSupportBox() {
  const thread = useServerData(PATH, readVipSupport, { tellsOwnErrors: true });
  const form = useForm({
    start: { subject: '', message: '' },
    send: async (texts) => {
      await api.post(PATH, texts, { tellsOwnErrors: true });
      form.reset();
      await thread.reload();
    },
    explain: (failure) => serverErrorText(failure, 'Não foi possível enviar.'),
  });
  const { message, subject } = form.values;
  const isTooShort = [message, subject].some((text) => text.trim().length < SHORTEST_TEXT);
  return (
    <VipCard title="Suporte VIP">
      <Field
        placeholder="Assunto"
        maxLength={120}
        value={subject}
        onChangeText={form.field('subject').onChangeText}
      />
      <Field
        multiline
        placeholder="Mensagem"
        maxLength={2000}
        value={message}
        onChangeText={form.field('message').onChangeText}
      />
      <FieldError text={form.errors.general} style={styles.failure} />
      <View style={styles.send}>
        <VipButton
          title={form.isBusy ? 'Enviando…' : 'Enviar'}
          busy={form.isBusy}
          disabled={isTooShort}
          onPress={() => void form.submit()}
        />
      </View>
      {thread.data?.map((question) => (
        <Message key={question.id} {...question} />
      ))}
    </VipCard>
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: 48,
    marginTop: 10,
    paddingVertical: 13,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(102,199,255,0.3)',
    backgroundColor: '#0B1B2D',
    color: dark.text,
    ...typeset.label,
    // The border shows the focus; only a solid outline heeds its width in browsers.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  longField: { height: 108, textAlignVertical: 'top' },
  focused: { borderColor: VIP_BLUE },
  failure: { marginTop: 8 },
  send: { marginTop: 14 },
  message: { marginTop: 14, paddingTop: 12, borderTopWidth: 1, borderTopColor: 'rgba(255,255,255,0.08)' },
  subject: { color: dark.text, ...typeset.row, fontWeight: '700' },
  text: { color: '#C6D3DF', ...typeset.hint },
  answer: { marginTop: 5, color: '#A9DEFF', ...typeset.hint, fontWeight: '600' },
  open: { color: '#FDE68A' },
});
