import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../theme/dialogs/DialogCard';
import type { useLogout } from './useLogout';

interface LogoutDialogProps {
  logout: ReturnType<typeof useLogout>;
  title: string;
  text: string;
}

export const LogoutDialog = ({ logout, title, text }: LogoutDialogProps) => (
  <BlurModal visible={logout.isAsking} onRequestClose={logout.cancel}>
    <DialogCard
      title={title}
      text={text}
      main={{
        title: 'Sair',
        variant: 'danger',
        loading: logout.isLeaving,
        onPress: () => void logout.leave(),
      }}
      second={{ title: 'Cancelar', disabled: logout.isLeaving, onPress: logout.cancel }}
    />
    <DialogBackdrop onPress={logout.cancel} />
  </BlurModal>
);
