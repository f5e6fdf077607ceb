import { useOverlaysAllowed } from '../store/useOverlaysAllowed';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../theme/dialogs/DialogBackdrop';
import { useIsThere } from '../theme/motion/Leaving';
import type { MomentChoice, SharedMomentMedia } from './moments/moments';
import { MomentPreview } from './moments/MomentPreview';
import { MomentsListView } from './moments/MomentsListView';
import { useMomentsSheet } from './moments/useMomentsSheet';

interface MomentsSheetProps {
  visible: boolean;
  onClose: () => void;
  /** The player picks a moment for what is being written, in place of looking after them. */
  onPick?: (choice: MomentChoice, media: SharedMomentMedia) => void;
  /** The match whose moments come first. */
  focusGameId?: string;
}

function OpenedMoments({ visible, onClose, onPick, focusGameId }: MomentsSheetProps) {
  const sheet = useMomentsSheet();
  const isAllowed = useOverlaysAllowed();
  const { draft, back } = sheet;
  const pick =
    onPick &&
    ((choice: MomentChoice, media: SharedMomentMedia) => {
      onPick(choice, media);
      onClose();
    });
  return (
    <BlurModal visible={visible && isAllowed} onRequestClose={draft ? back : onClose}>
      {draft ? (
        <MomentPreview sheet={sheet} draft={draft} onPick={pick} />
      ) : (
        <MomentsListView
          sheet={sheet}
          isPicking={Boolean(onPick)}
          focusGameId={focusGameId}
          onClose={onClose}
        />
      )}
      {/* A caption is not lost by a tap beside its card. */}
      {!draft && <DialogBackdrop hasCloseButton onPress={onClose} />}
    </BlurModal>
  );
}

/** The player's saved pictures of tables. It opens with the list, and keeps its state while a match hides it. */
export function MomentsSheet(props: MomentsSheetProps) {
  const isThere = useIsThere(props.visible);
  return isThere && <OpenedMoments {...props} />;
}
