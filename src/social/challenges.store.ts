import { create } from 'zustand';
import { api } from '../services/api';
import { onPlayerChange, signedInUserId } from '../store/auth.store';
import { asRecord } from '../utils/readFields';
import {
  readChatChallengeConfig,
  readChatChallenges,
  type ChatChallengeConfig,
  type ChatChallenges,
} from './model/chatChallenges';

/** Whom the player is about to challenge. */
interface ChallengeTarget {
  id: string;
  name: string;
}

interface ChallengesState extends ChatChallenges {
  /** Null until the server has said it once. */
  config: ChatChallengeConfig | null;
  target: ChallengeTarget | null;
  /** Never rejects; without an answer the former one stays. */
  loadConfig: () => Promise<void>;
  /** The same for the challenges. */
  refresh: () => Promise<void>;
  dropIncoming: (id: string) => void;
  /** Rejects when the server does not agree, and nothing has changed then. */
  setReceiving: (receiving: boolean) => Promise<void>;
  openComposer: (target: ChallengeTarget) => void;
  closeComposer: () => void;
}

const NOTHING = { config: null, target: null, incoming: [], outgoing: null };

/** Tells later whether the player of this moment is still the one who is signed in. */
function followPlayer(): () => boolean {
  const playerId = signedInUserId();
  return () => signedInUserId() === playerId;
}

export const useChallengesStore = create<ChallengesState>((set) => {
  let newestQuestion = 0;
  return {
    ...NOTHING,
    async loadConfig() {
      const isSamePlayer = followPlayer();
      try {
        const { data } = await api.get('/social/challenges/config');
        if (isSamePlayer()) set({ config: readChatChallengeConfig(data) });
      } catch {
        // What was known stays.
      }
    },
    async refresh() {
      const isSamePlayer = followPlayer();
      const question = (newestQuestion += 1);
      const askedAtMs = Date.now();
      try {
        const { data } = await api.get('/social/challenges');
        if (isSamePlayer() && question === newestQuestion) set(readChatChallenges(data, askedAtMs));
      } catch {
        // What was known stays.
      }
    },
    dropIncoming: (id) =>
      set(({ incoming }) => ({ incoming: incoming.filter((challenge) => challenge.id !== id) })),
    async setReceiving(receiving) {
      const isSamePlayer = followPlayer();
      const { data } = await api.put('/social/challenges/preferences', { receiving });
      if (!isSamePlayer()) return;
      set(({ config, incoming }) => ({
        config: config && { ...config, receiving: asRecord(data).receiving === true },
        incoming: receiving ? incoming : [],
      }));
    },
    openComposer: (target) => set({ target }),
    closeComposer: () => set({ target: null }),
  };
});

onPlayerChange(() => useChallengesStore.setState(NOTHING));
