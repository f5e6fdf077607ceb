import Mail from 'lucide-react-native/icons/mail';
import { StyleSheet, View } from 'react-native';
import type { UserRecord } from '../store/userRecord';
import { Icon } from '../theme/icons';
import { Text } from '../theme/Text';
import { colors } from '../theme/tokens';
import { ResendEmailConfirmationButton } from './emailConfirmation/ResendEmailConfirmationButton';
import { needsEmailVerification } from './freePlayConfirmation';

/** Nothing for a player whose e-mail is confirmed, or who has none. */
export function EmailUnconfirmedNotice({ user }: { user: UserRecord | null }) {
  if (!needsEmailVerification(user)) return null;
  return (
    <View style={styles.notice}>
      <Icon icon={Mail} size={20} color={colors.warning} />
      <View style={styles.texts}>
        <Text style={styles.title}>Seu e-mail ainda não foi confirmado</Text>
        <ResendEmailConfirmationButton email={user?.email} look="link" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(251,191,36,0.36)',
    backgroundColor: '#1D1A10',
  },
  texts: { flex: 1, minWidth: 0 },
  title: { color: '#F3E9D0', fontSize: 14, lineHeight: 20 },
});
