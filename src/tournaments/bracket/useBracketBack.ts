import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { BackHandler, Platform } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { openRoute, resetToRoute } from '../../navigation/navigationRef';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import type { TournamentBracketParams } from '../../navigation/routes';
import { isBrowserStep, isStepBack } from '../../navigation/useNoWayBack';
import { refusedStepIsUndone } from '../../platform/refusedStep';
import { useTournamentStore } from '../../store/tournament.store';
import { decideBracketBack, type BracketExit } from './decideBracketBack';
import type { TournamentBracketData } from './tournamentBracket';
import { fetchTournamentMyResult } from '../tournamentRequests';
import { showTournamentResult } from '../tournamentResult';

const { clearActiveTournament } = useTournamentStore.getState();

/** Every way back out of the bracket, whoever takes it, leads where `decideBracketBack` says. */
export function useBracketBack(
  params: TournamentBracketParams,
  bracket: TournamentBracketData | null,
): () => void {
  const navigation = useNavigation();
  const { run } = useSingleRequest();
  const isLeaving = useRef(false);

  function leave(exit: BracketExit): void {
    isLeaving.current = true;
    switch (exit.to) {
      case 'route':
        return navigation.dispatch(({ routes }) => StackActions.pop(routes.length - 1 - exit.index));
      case 'result':
        return showTournamentResult(exit.params);
      case 'wall':
        returnToExistingMain();
        openRoute('Social', { tab: 'mural' });
        return undefined;
      case 'back':
        if (navigation.canGoBack()) return navigation.goBack();
        return navigation.dispatch(resetToRoute('Main', { tab: 'torneios' }));
    }
  }

  async function decide(): Promise<void> {
    const exit = await decideBracketBack({
      params,
      bracket,
      routes: navigation.getState()?.routes ?? [],
      fetchResult: () => fetchTournamentMyResult(params.tournamentId),
    });
    // Meanwhile the player may have been called to a table.
    if (!navigation.isFocused()) return;
    if (exit.to === 'result' || (exit.to === 'wall' && exit.isOver))
      await clearActiveTournament(params.tournamentId);
    leave(exit);
  }

  const goBack = () => void run(decide);
  const onStepBack = useEffectEvent(goBack);

  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (isLeaving.current || event.defaultPrevented || !isStepBack(event.data.action)) return;
        event.preventDefault();
        if (isBrowserStep(event.data.action)) void refusedStepIsUndone().then(() => onStepBack());
        else onStepBack();
      }),
    [navigation],
  );

  useEffect(() => {
    if (Platform.OS === 'web') return undefined;
    const key = BackHandler.addEventListener('hardwareBackPress', () => {
      const isShown = navigation.isFocused();
      if (isShown) onStepBack();
      return isShown;
    });
    return () => key.remove();
  }, [navigation]);

  return goBack;
}
