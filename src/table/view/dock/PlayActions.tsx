import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../../theme/EdgePressable';
import { IconX } from '../../../theme/icons';
import { useGameTable } from '../../session/GameTableProvider';
import { passTurn } from '../../session/moves/turnActions';
import { cancelSelection, playSelectedTile } from '../drag/tileSelection';
import { ActionButton } from './ActionButton';
import { DrawButton } from './DrawButton';
import { useOfferedActions } from './useOfferedActions';
import { usePlayByKeys } from './usePlayByKeys';

/** The buttons beside the hand that has the turn. */
export function PlayActions() {
  const table = useGameTable();
  const actions = useOfferedActions();
  const row = useRef<View>(null);
  usePlayByKeys(row, actions.includes('cancel'));

  return (
    <View ref={row} style={styles.row}>
      {actions.includes('play') && <ActionButton title="Jogar" onPress={() => playSelectedTile(table)} />}
      {actions.includes('cancel') && (
        <EdgePressable
          accessibilityLabel="Cancelar"
          onPress={() => cancelSelection(table)}
          style={styles.target}
        >
          <View style={styles.cancel}>
            <IconX size={20} strokeWidth={2.4} />
          </View>
        </EdgePressable>
      )}
      {actions.includes('draw') && <DrawButton />}
      {actions.includes('pass') && <ActionButton title="Passar" onPress={() => void passTurn(table)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 6, pointerEvents: 'box-none' },
  target: { width: 44, height: 44, justifyContent: 'center' },
  cancel: {
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.22)',
    backgroundColor: '#0C1812',
  },
});
