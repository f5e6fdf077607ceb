import { StyleSheet, View } from 'react-native';
import type { UserRecord } from '../../store/userRecord';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { keepEmailWhole } from '../../utils/keepEmailWhole';
import {
  completeProfileHint,
  hasRegistrationName,
  isIdentityEditLocked,
  PROFILE_ALMOST_COMPLETE,
} from './profileFields';
import type { RegisterField } from './registerForm';

const NAME_IS_LOCKED =
  'Preencha os campos abaixo. Seu nome civil não pode ser digitado aqui após a verificação de identidade — o suporte pode ajudar na regularização se necessário.';

interface CompletionHeaderProps {
  user: UserRecord | null;
  shown: readonly RegisterField[];
  /** A notice of its own says what is missing. */
  asksSupport: boolean;
}

function hintFor({ user, shown, asksSupport }: CompletionHeaderProps): string {
  if (asksSupport) return '';
  if (isIdentityEditLocked(user) && !hasRegistrationName(user?.name)) return NAME_IS_LOCKED;
  return completeProfileHint({
    dob: shown.includes('dob'),
    name: shown.includes('name'),
    nickname: shown.includes('nickname'),
    email: shown.includes('email'),
  });
}

export function CompletionHeader(props: CompletionHeaderProps) {
  const hint = hintFor(props);
  return (
    <View style={styles.header}>
      <Text accessibilityRole="header" style={styles.title}>
        Complete seu cadastro
      </Text>
      <Text style={styles.line}>{PROFILE_ALMOST_COMPLETE}</Text>
      {hint && hint !== PROFILE_ALMOST_COMPLETE ? (
        <Text style={styles.line}>{keepEmailWhole(hint)}</Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 6, marginBottom: 20 },
  title: { color: colors.textPrimary, ...typeset.page, textAlign: 'center' },
  line: { color: dark.textQuiet, ...typeset.text, textAlign: 'center' },
});
