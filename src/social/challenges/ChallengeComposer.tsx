import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { toast } from '../../store/toast.store';
import { useOverlaysAllowed } from '../../store/useOverlaysAllowed';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useLastShown } from '../../theme/dialogs/useLastShown';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { GameMode } from '../../utils/gameModes';
import { useChallengesStore, type ChallengeTarget } from './challenges.store';
import { useChallengeRequest } from './useChallengeRequest';
import { useChallengeStake } from './useChallengeStake';
import { sendChallenge } from './chatChallengesApi';
import { ChallengeHurdle } from './ChallengeHurdle';
import { ChallengeTerms } from './ChallengeTerms';

interface ComposerProps {
  target: ChallengeTarget;
  isOpen: boolean;
}

function Composer({ target: { id: toId, name }, isOpen }: ComposerProps) {
  const { closeComposer } = useChallengesStore.getState();
  const config = useChallengesStore((state) => state.config);
  const isFocused = useIsFocused();
  const isAllowed = useOverlaysAllowed();
  const [mode, setMode] = useState<GameMode>('INDIVIDUAL_1V1');
  const { bets, stake, setStake } = useChallengeStake(config?.bets);
  const { isBusy, error, mustLeaveQueue, request } = useChallengeRequest();
  const tapGuard = useTapGuard(String(mustLeaveQueue));

  const send = () =>
    void request(async () => {
      await sendChallenge({ toId, mode, betAmount: stake }, mustLeaveQueue);
      closeComposer();
      // The search has shown what goes on until now.
      if (mustLeaveQueue) toast.success(`Desafio enviado para ${name}.`);
    }, 'Não foi possível enviar o desafio. Tente novamente.');
  const sendTitle = mustLeaveQueue ? 'Sair da fila e desafiar' : 'Enviar desafio';

  return (
    <BlurModal visible={isOpen && isFocused && isAllowed} onRequestClose={isBusy ? undefined : closeComposer}>
      <DialogCard
        style={tapGuard}
        title={`Desafiar ${name}`}
        above={
          (error !== '' || mustLeaveQueue) && (
            <ChallengeHurdle error={error} leaveFor={mustLeaveQueue ? 'desafiar' : null} />
          )
        }
        main={
          config?.enabled
            ? {
                title: isBusy ? 'Enviando…' : sendTitle,
                busy: isBusy,
                disabled: !config.modes.includes(mode),
                onPress: send,
              }
            : undefined
        }
        second={{ title: 'Cancelar', disabled: isBusy, onPress: closeComposer }}
      >
        {!config && <Spinner size={28} color={dark.greenBright} />}
        {config?.enabled === false && (
          <Text style={styles.text}>Desafios estão indisponíveis no momento.</Text>
        )}
        {config?.enabled && (
          <ChallengeTerms
            config={{ ...config, bets }}
            mode={mode}
            stake={stake}
            disabled={isBusy}
            onMode={setMode}
            onStake={setStake}
          />
        )}
      </DialogCard>
    </BlurModal>
  );
}

/** Here the player decides what the challenge is about. */
export function ChallengeComposer() {
  const target = useChallengesStore((state) => state.target);
  const last = useLastShown(target);
  useEffect(() => useChallengesStore.getState().closeComposer, []);
  return last && <Composer key={last.openedAt} target={last} isOpen={target !== null} />;
}

const styles = StyleSheet.create({ text: { color: dark.textMid, ...typeset.text } });
