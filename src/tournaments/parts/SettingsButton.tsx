import { useState } from 'react';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { GearButton } from '../../theme/GearButton';
import { dark } from '../../theme/tokens';
import { TournamentSettingsModal } from './TournamentSettingsModal';

/** The gear of a tournament's screens, with what it opens. */
export function SettingsButton() {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  useCloseOnLeave(close);
  return (
    <>
      <GearButton color={dark.textQuiet} onPress={() => setIsOpen(true)} />
      <TournamentSettingsModal visible={isOpen} onClose={close} />
    </>
  );
}
