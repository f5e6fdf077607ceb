import { useEffect } from 'react';
import { EmailFreePlayModal } from '../../accounts/EmailFreePlayModal';
import { subscribeAppState } from '../../platform/appState';
import { paidLobbyBlock } from '../../protection/paidPlayProtection';
import { useProtectionStore } from '../../protection/protection.store';
import { useAuthStore } from '../../store/auth.store';
import { walletTotal } from '../../store/userRecord';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { lobby, setLobby, useLobbyStore, type StakeConfirmation } from '../lobby.store';
import { stakeOf } from '../model/stakes';
import { useSectionRooms } from '../rooms/useSectionRooms';
import { confirmSelectedStake } from './confirmSelectedStake';
import { confirmEmailForFreePlay } from './emailConfirmation';
import { ensureLocationForPlay, refreshLocationGranted } from './locationPermission';
import { LocationPermissionModal } from './LocationPermissionModal';
import { StakeConfirmationModal } from './StakeConfirmationModal';

function EmailGate() {
  const email = useAuthStore((state) => state.user?.email);
  const visible = useLobbyStore((state) => state.asksForEmail);
  return (
    <EmailFreePlayModal
      visible={visible}
      email={email}
      onClose={() => setLobby({ asksForEmail: false })}
      onConfirmed={confirmEmailForFreePlay}
    />
  );
}

function goOnWithLocation(): void {
  const { locationPrompt } = lobby();
  setLobby({ locationPrompt: null });
  locationPrompt?.then();
}

async function retryLocation(): Promise<void> {
  const { status } = await ensureLocationForPlay();
  const { locationPrompt } = lobby();
  if (status === 'granted') goOnWithLocation();
  else if (status === 'blocked' && locationPrompt)
    setLobby({ locationPrompt: { ...locationPrompt, variant: 'blocked' } });
}

async function lookAgain(): Promise<void> {
  if (await refreshLocationGranted()) goOnWithLocation();
}

function LocationGate() {
  const variant = useLobbyStore((state) => state.locationPrompt?.variant ?? null);
  const isOpen = variant !== null;
  // The permission may have been given in the system's settings.
  useEffect(() => {
    if (!isOpen) return undefined;
    return subscribeAppState((state) => {
      if (state === 'active') void lookAgain();
    });
  }, [isOpen]);
  return (
    <LocationPermissionModal
      variant={variant}
      onClose={() => setLobby({ locationPrompt: null })}
      onRetry={() => void retryLocation()}
    />
  );
}

const NO_CONFIRMATION: Pick<StakeConfirmation, 'section'> = { section: '1v1' };

const closeStake = () => setLobby({ confirmation: null });

/** The prize on it is the one that the server pays now. */
function StakeGate() {
  const confirmation = useLobbyStore((state) => state.confirmation);
  const wallet = useAuthStore((state) => state.user?.wallet);
  const rooms = useSectionRooms((confirmation ?? NO_CONFIRMATION).section);
  // A pause may have begun on another device: the table says so.
  useEffect(
    () =>
      useProtectionStore.subscribe(({ protection }) => {
        const asked = lobby().confirmation;
        if (asked && paidLobbyBlock(protection, stakeOf(asked.room))) closeStake();
      }),
    [],
  );
  const room = confirmation && (rooms.find(({ id }) => id === confirmation.room.id) ?? confirmation.room);
  return (
    <StakeConfirmationModal
      confirmation={confirmation && room ? { ...confirmation, room } : null}
      balance={walletTotal(wallet)}
      onConfirm={() => void confirmSelectedStake()}
      onCancel={closeStake}
    />
  );
}

/** What stands between the choice of a table and the search. */
export function PlayGateDialogs() {
  useCloseOnLeave(() => setLobby({ asksForEmail: false, locationPrompt: null, confirmation: null }));
  return (
    <>
      <EmailGate />
      <LocationGate />
      <StakeGate />
    </>
  );
}
