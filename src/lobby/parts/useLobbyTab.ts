import { useRoute, type RouteProp } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useBottomNavStore } from '../../frame/bottomNav.store';
import type { RouteParams } from '../../navigation/routes';

export type LobbyTab = 'inicio' | 'torneios';

const asLobbyTab = (name: string | undefined): LobbyTab | undefined =>
  name === 'inicio' || name === 'torneios' ? name : undefined;

/** Whoever leads to the lobby may name the tab, also while it is open. */
export function useLobbyTab(): LobbyTab {
  const { params } = useRoute<RouteProp<RouteParams, 'Main'>>();
  const named = asLobbyTab(params?.tab);
  const [tab, setTab] = useState<LobbyTab>(named ?? (params?.mode === 'TORNEIO' ? 'torneios' : 'inicio'));
  useEffect(() => {
    if (named) setTab(named);
  }, [named, params]);
  useEffect(() => useBottomNavStore.setState({ lobbyTab: tab, contextTab: tab }), [tab]);
  return tab;
}
