/*
 * Offers what a player can do with a chosen post or reply: delete it if it is their own, otherwise
 * report it for one of the listed reasons or block its author. Each row starts its request on the
 * wall and hands over onClose, so the wall decides when the sheet closes. The wall's error line
 * stands in the head, where a failure can be read while the sheet is still open.
 */
import { StyleSheet } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { useAuthStore } from '../../store/auth.store';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { IconBan, IconTrash } from '../../theme/icons';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { WallPost } from './wallPosts';
import type { WallReply } from './wallReplyRecords';
import { SOCIAL_REPORT_REASONS } from '../people/socialModeration';
import type { Wall } from './openWall';
import { SocialErrorLine } from '../parts/SocialErrorLine';
import { SheetRow, SocialSheet } from '../parts/SocialSheet';

interface WallActionsSheetProps {
  wall: Wall;
  /** What the player does something with. */
  target: WallPost | WallReply | null;
  /**
   * While another screen has the focus the sheet is hidden, but the target stays chosen, so it
   * shows again on return.
   */
  isFocused: boolean;
  onClose: () => void;
}

export function WallActionsSheet({ wall, target, isFocused, onClose }: WallActionsSheetProps) {
  const playerId = useAuthStore(({ user }) => user?.id);
  // Shared by the rows, so one running request marks them all as busy.
  const { isBusy, run } = useSingleRequest();
  // The component also renders without a target, when the sheet is not visible; the empty object
  // keeps this line from failing on null.
  const { id = '', author } = target ?? {};
  const isOwn = author?.id === playerId;
  return (
    <SocialSheet
      visible={isFocused && target !== null}
      onClose={onClose}
      head={
        <>
          <SocialErrorLine feed={wall} />
          <DialogTitle style={styles.title}>{isOwn ? 'Sua publicação' : 'Denunciar conteúdo'}</DialogTitle>
        </>
      }
      foot={<Button variant="quiet" title="Cancelar" style={styles.cancel} onPress={onClose} />}
    >
      {isOwn ? (
        <SheetRow
          danger
          title="Excluir publicação"
          Icon={IconTrash}
          busy={isBusy}
          onPress={() => void run(() => wall.remove(id, onClose))}
        />
      ) : (
        SOCIAL_REPORT_REASONS.map(({ reason, label }) => (
          <SheetRow
            key={reason}
            title={label}
            busy={isBusy}
            onPress={() => void run(() => wall.report(id, reason, onClose))}
          />
        ))
      )}
      {!isOwn && author?.id && (
        <SheetRow
          danger
          title="Bloquear jogador"
          Icon={IconBan}
          busy={isBusy}
          onPress={() => void run(() => wall.block(author.id, onClose))}
        />
      )}
    </SocialSheet>
  );
}

const styles = StyleSheet.create({
  title: { color: colors.textPrimary, ...typeset.title, marginBottom: 12 },
  cancel: { marginTop: 13 },
});
