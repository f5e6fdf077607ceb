import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useRoomsLockStore } from '../../lobby/roomsLock.store';
import { useRoomsGlobalLock } from '../../lobby/useRoomsGlobalLock';
import type { RouteParams } from '../../navigation/routes';
import { useAuthStore } from '../../store/auth.store';
import { openInviteVisit } from './inviteVisit';

export function useChallengeInvite() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<RouteParams, 'ChallengeInvite'>>();
  const [visit] = useState(() => openInviteVisit(params?.token, navigation));
  const isSignedIn = useAuthStore(({ user }) => user !== null);
  const isLocked = useRoomsLockStore(({ locked }) => locked);
  const { store, ...actions } = visit;

  useRoomsGlobalLock(isSignedIn);
  useEffect(() => {
    if (isSignedIn) return visit.follow();
    void visit.signInFirst();
    return undefined;
  }, [visit, isSignedIn]);

  return { ...useStore(store), ...actions, isLocked };
}
