import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconSettings } from '../../theme/icons';
import { dark, radius } from '../../theme/tokens';
import { TournamentSettingsModal } from '../TournamentSettingsModal';

/** The gear of a tournament's screens, with what it opens. */
export function SettingsButton() {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  useCloseOnLeave(close);
  return (
    <>
      <EdgePressable
        accessibilityLabel="Configurações"
        hitSlop={4}
        clicks
        style={styles.gear}
        onPress={() => setIsOpen(true)}
      >
        <IconSettings size={19} color={dark.textQuiet} strokeWidth={2} />
      </EdgePressable>
      <TournamentSettingsModal visible={isOpen} onClose={close} />
    </>
  );
}

const styles = StyleSheet.create({
  gear: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
});
