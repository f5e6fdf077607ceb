import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { IconCheck } from '../../theme/icons';
import { Spinner } from '../../theme/Spinner';
import { dark } from '../../theme/tokens';
import { NICKNAME_CHECKING, type NicknameCheckStatus } from './nickname';

/** At the end of the field: the check runs, or the nickname is free. */
export function NicknameMark({ status }: { status: NicknameCheckStatus }) {
  if (status === 'checking')
    return <Spinner accessibilityLabel={NICKNAME_CHECKING} size={20} color={FIELD_ICON_COLOR} />;
  if (status !== 'ok') return null;
  return (
    <IconCheck size={20} color={dark.greenBright} strokeWidth={2.2} accessibilityLabel="Apelido livre" />
  );
}
