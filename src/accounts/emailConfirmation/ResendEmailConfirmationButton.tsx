import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { LiveText } from '../../theme/LiveText';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useEmailResend } from './useEmailResend';
import { useEmailResendClock } from './useEmailResendClock';

interface ResendEmailConfirmationButtonProps {
  email: string | null | undefined;
  /** "link" stands as a line of text inside a notice. */
  look?: 'button' | 'link';
}

/** Sends the confirmation link again, and shows where it goes, the wait before the next one and what became of it. */
export function ResendEmailConfirmationButton({
  email,
  look = 'button',
}: ResendEmailConfirmationButtonProps) {
  const address = email?.trim() ?? '';
  const { isSending, resend } = useEmailResend(address);
  const { remaining, note } = useEmailResendClock();
  const isLink = look === 'link';
  const textStyle = [styles.text, isLink && styles.noticeText];

  return (
    <View>
      {address ? <Text style={textStyle}>O link vai para {address}</Text> : null}
      <Button
        title={remaining > 0 ? `Reenviar em ${remaining}s` : 'Reenviar e-mail de confirmação'}
        variant="quiet"
        disabled={remaining > 0}
        loading={isSending}
        onPress={() => void resend()}
        style={isLink ? styles.link : styles.button}
        textStyle={[styles.label, isLink && styles.linkLabel]}
      />
      <LiveText text={note} style={textStyle} />
    </View>
  );
}

const styles = StyleSheet.create({
  text: { color: dark.textSecond, ...typeset.hint },
  button: { minHeight: 46, marginVertical: 8, paddingVertical: 0, paddingHorizontal: 12 },
  label: typeset.label,
  noticeText: { color: '#F3E9D0' },
  // Higher than its text, for the finger, without pushing the lines apart.
  link: {
    minHeight: 44,
    marginTop: -6,
    marginBottom: -8,
    justifyContent: 'flex-start',
    borderWidth: 0,
    paddingVertical: 0,
    paddingHorizontal: 0,
  },
  linkLabel: { color: colors.warning, ...typeset.note, fontWeight: '700' },
});
