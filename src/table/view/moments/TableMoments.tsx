import { useEffect } from 'react';
import { useMomentCaptureAvailable } from '../../../social/MomentCaptureButton';
import { useMomentsEnabled } from '../../../social/moments.store';
import { MomentsSheet } from '../../../social/MomentsSheet';
import { saveMomentAfterPaint } from '../../../social/saveMomentAfterPaint';
import type { GameTable } from '../../session/gameTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';

function captureTable({ gameId, state, views }: GameTable): void {
  // Also while the result steps aside for a look at the table.
  const phase = state.getState().resultOpen ? 'RESULT' : 'PLAYING';
  void saveMomentAfterPaint({
    gameId,
    phase,
    findView: () => views.screen.current,
    onCapturing: (isCapturing) => state.setState({ capturing: isCapturing ? phase : null }),
  });
}

/** Tells the table what its player can do with pictures of it, and shows those that are saved. */
export function TableMoments() {
  const table = useGameTable();
  const isOpen = useGameTableState((state) => state.momentsOpen);
  const canShare = useMomentsEnabled();
  const canSave = useMomentCaptureAvailable();
  useEffect(() => {
    table.state.setState({
      openMoments: canShare ? () => table.state.setState({ momentsOpen: true }) : undefined,
      saveMoment: canSave ? () => captureTable(table) : undefined,
    });
  }, [table, canShare, canSave]);
  return (
    canShare && (
      <MomentsSheet
        visible={isOpen}
        focusGameId={table.gameId}
        onClose={() => table.state.setState({ momentsOpen: false })}
      />
    )
  );
}
