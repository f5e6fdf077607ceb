import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmailFreePlayModal } from '../../../accounts/EmailFreePlayModal';
import { QueueSearchingOverlay } from '../../../lobby/QueueSearchingOverlay';
import { Coverable } from '../../../platform/coverable';
import { PauseSuggestionModal } from '../../../protection/PauseSuggestionModal';
import { refreshProtection } from '../../../protection/protection.store';
import { useAuthStore } from '../../../store/auth.store';
import { useGameStore } from '../../../store/game.store';
import { BlurModal } from '../../../theme/dialogs/BlurModal';
import { useTapGuard } from '../../../theme/dialogs/useTapGuard';
import { isFfaMode } from '../../../utils/gameModes';
import { teamScoreRows } from '../../results/teamScoreRows';
import { nameOfUser } from '../../rules/nameOfUser';
import { resolveMatchWin } from '../../rules/resolveMatchWin';
import type { GameResult } from '../../rules/resultTypes';
import { enterWaitingRoom } from '../../session/ends/enterWaitingRoom';
import { exitToLobby, handleLeaveGame } from '../../session/ends/leaveTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { closePauseSuggestion, playAgain, playAgainWithEmail } from '../../session/playAgain/playAgain';
import { canOfferCasualPaidPlayAgain } from '../../session/playAgain/playAgainRules';
import { endSearch } from '../../session/playAgain/playAgainSearch';
import { ErrorLine } from '../banners/ErrorLine';
import { ResultCard } from '../result/ResultCard';
import { TournamentMatchCard } from '../result/TournamentMatchCard';
import { useTableNow } from '../TableNowProvider';

/** Only when the balance is known as the match has left it. */
function usePlayAgainOffer(result: GameResult | null): boolean {
  const [isSettled, setSettled] = useState(false);
  const canOffer = canOfferCasualPaidPlayAgain(result);
  useEffect(() => {
    if (!canOffer) return;
    const { refreshUser } = useAuthStore.getState();
    void refreshProtection();
    void refreshUser().finally(() => setSettled(true));
  }, [canOffer]);
  return canOffer && isSettled;
}

function MatchResult({ result, isOffered }: { result: GameResult; isOffered: boolean }) {
  const table = useGameTable();
  const { game, own } = useTableNow();
  const wallet = useAuthStore(({ user }) => user?.wallet);
  const rebateNotice = useGameTableState((state) => state.rebateNotice);
  const isSearching = useGameTableState((state) => state.isSearching);
  const saveMoment = useGameTableState((state) => state.saveMoment);
  const openMoments = useGameTableState((state) => state.openMoments);
  const after = {
    onViewBoard: () => table.state.setState({ viewingBoard: true }),
    onSavePrint: saveMoment,
    onOpenMoments: openMoments,
  };
  const nameForUser = (userId: string) => nameOfUser(game.players, userId, 'Jogador');
  const { tournamentId } = result;
  if (tournamentId) {
    const hasWon = resolveMatchWin(result, own.userId, game.players) === true;
    return (
      <TournamentMatchCard
        hasWon={hasWon}
        scores={isFfaMode(result.mode) ? [] : teamScoreRows(result, game.players, nameForUser, own.userId)}
        onGoOn={() => (hasWon ? enterWaitingRoom(table, tournamentId) : exitToLobby(table))}
        after={after}
      />
    );
  }
  const search = isSearching
    ? { label: 'Procurando... (cancelar)', onPress: () => endSearch(table) }
    : { label: 'Jogar novamente', onPress: () => void playAgain(table) };
  return (
    <ResultCard
      result={result}
      userId={own.userId}
      fallbackPlayers={game.players}
      wallet={wallet}
      nameForUser={nameForUser}
      rebateNotice={rebateNotice}
      playAgain={isOffered ? search : undefined}
      onExit={() => exitToLobby(table)}
      after={after}
    />
  );
}

/** What comes between the player and the next match. */
function PlayAgainLayers() {
  const table = useGameTable();
  const isSearching = useGameTableState((state) => state.isSearching);
  const emailGateOpen = useGameTableState((state) => state.emailGateOpen);
  const pauseSuggestion = useGameTableState((state) => state.pauseSuggestion);
  const email = useAuthStore(({ user }) => user?.email);
  return (
    <>
      <QueueSearchingOverlay
        visible={isSearching}
        cancelTitle="Cancelar busca"
        onCancel={() => endSearch(table)}
      />
      <ErrorLine />
      <PauseSuggestionModal
        message={pauseSuggestion}
        onClose={(hasPaused) => closePauseSuggestion(table, hasPaused)}
      />
      <EmailFreePlayModal
        visible={emailGateOpen}
        email={email}
        onClose={() => table.state.setState({ emailGateOpen: false })}
        onConfirmed={() => playAgainWithEmail(table)}
      />
    </>
  );
}

export function MatchResultModal() {
  const table = useGameTable();
  const result = useGameStore(({ gameResult }) => gameResult);
  const isOpen = useGameTableState(
    ({ resultOpen, viewingBoard, momentsOpen }) => resultOpen && !viewingBoard && !momentsOpen,
  );
  const isOffered = usePlayAgainOffer(result);
  const isSearching = useGameTableState((state) => state.isSearching);
  // The card takes no tap that was meant for the search over it, or for a button that a new one has moved away.
  const tapGuard = useTapGuard(`${isSearching} ${isOffered}`);
  return (
    <BlurModal
      visible={isOpen && result !== null}
      shade={0.65}

      onRequestClose={() => handleLeaveGame(table)}
    >
      <Coverable isCovered={isSearching}>
        <View style={[styles.layer, tapGuard]}>
          {result && <MatchResult result={result} isOffered={isOffered} />}
        </View>
      </Coverable>
      <PlayAgainLayers />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'center' },
});
