import { useEffect, useState } from 'react';
import { currentAppState, subscribeAppState } from '../../platform/appState';
import { useGameStore } from '../../store/game.store';
import {
  resolveTorneiosTabBadge,
  serverNowMs,
  torneiosCountdownTickMs,
  type BadgeTournament,
} from '../model/torneiosBadgeRules';
import { NavNotificationDot } from '../NavNotificationDot';
import { useTorneiosTabSeenStore } from '../torneiosTabSeen.store';
import { TorneiosTabCountdownBadge } from './TorneiosTabCountdownBadge';

/** Keeps the time fresh for a list that arrives later. */
const IDLE_TICK_MS = 60_000;

interface TorneiosTabNavBadgeProps {
  tournaments: readonly BadgeTournament[];
  isActive?: boolean;
}

export function TorneiosTabNavBadge({ tournaments, isActive }: TorneiosTabNavBadgeProps) {
  const serverOffsetMs = useGameStore((state) => state.serverOffsetMs);
  const lastSeenCreatedAtMs = useTorneiosTabSeenStore((state) => state.lastSeenCreatedAtMs);
  const seenHydrated = useTorneiosTabSeenStore((state) => state.hydrated);
  const [deviceNowMs, setDeviceNowMs] = useState(Date.now);

  const serverNow = serverNowMs(serverOffsetMs, deviceNowMs);
  const badge = resolveTorneiosTabBadge({ tournaments, lastSeenCreatedAtMs, seenHydrated, serverNow });
  const tickMs = badge.kind === 'countdown' ? torneiosCountdownTickMs(badge.remainingMs) : IDLE_TICK_MS;

  useEffect(() => {
    const refresh = () => {
      if (currentAppState() === 'active') setDeviceNowMs(Date.now());
    };
    const timer = setInterval(refresh, tickMs);
    const unsubscribe = subscribeAppState(refresh);
    return () => {
      clearInterval(timer);
      unsubscribe();
    };
  }, [tickMs]);

  if (badge.kind === 'countdown')
    return <TorneiosTabCountdownBadge remainingMs={badge.remainingMs} isActive={isActive} />;
  return badge.kind === 'dot' ? <NavNotificationDot /> : null;
}
