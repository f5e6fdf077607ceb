import Mail from 'lucide-react-native/icons/mail';
import type { UserRecord } from '../store/userRecord';
import { Notice, NoticeText } from '../theme/Notice';
import { ResendEmailConfirmationButton } from './emailConfirmation/ResendEmailConfirmationButton';
import { needsEmailVerification } from './freePlayConfirmation';

/** Nothing for a player whose e-mail is confirmed, or who has none. */
export function EmailUnconfirmedNotice({ user }: { user: UserRecord | null }) {
  if (!needsEmailVerification(user)) return null;
  return (
    <Notice icon={Mail}>
      <NoticeText>Seu e-mail ainda não foi confirmado</NoticeText>
      <ResendEmailConfirmationButton email={user?.email} look="link" />
    </Notice>
  );
}
