import { create } from 'zustand';
import { refreshProtection } from '../../protection/protection.store';
import { api } from '../../services/api';
import { onPlayerChange, signedInUserId } from '../../store/auth.store';
import { useFirstInLineStore } from '../../store/firstInLine.store';
import { asRecord } from '../../utils/readFields';
import {
  readChatChallengeConfig,
  readChatChallenges,
  type ChatChallenge,
  type ChatChallengeConfig,
  type ChatChallenges,
} from './chatChallenges';

/** Whom the player is about to challenge. */
export interface ChallengeTarget {
  id: string;
  name: string;
  /** Tells one opening of the composer from the next. */
  openedAt: number;
}

interface ChallengesState extends ChatChallenges {
  /** Null until the server has said it once. */
  config: ChatChallengeConfig | null;
  target: ChallengeTarget | null;
  /** An incoming one that the player has declined, and whose sender is still to be blocked. */
  declined: ChatChallenge | null;
  /** Of the outgoing one; by `outcomeOf`. */
  hiddenOutcome: string;
  /** Never rejects; without an answer the former one stays. */
  loadConfig: () => Promise<void>;
  /** The same for the challenges. */
  refresh: () => Promise<void>;
  /** Done with. */
  dropIncoming: (id: string) => void;
  /** Stays until its sender is blocked, though the server lists it no more. */
  holdDeclined: (challenge: ChatChallenge) => void;
  /** The player has seen what became of the challenge that they sent. */
  hideOutcome: (outcome: string) => void;
  /** Rejects when the server does not agree, and nothing has changed then. */
  setReceiving: (receiving: boolean) => Promise<void>;
  openComposer: (target: Pick<ChallengeTarget, 'id' | 'name'>) => void;
  closeComposer: () => void;
}

const NOTHING = {
  config: null,
  target: null,
  incoming: [],
  outgoing: null,
  declined: null,
  hiddenOutcome: '',
};

/** Tells later whether the player of this moment is still the one who is signed in. */
function followPlayer(): () => boolean {
  const playerId = signedInUserId();
  return () => signedInUserId() === playerId;
}

export const useChallengesStore = create<ChallengesState>((set, get) => {
  let newestQuestion = 0;
  let newestAnswer = Promise.resolve();
  let heldQuestion = 0;

  async function ask(): Promise<void> {
    const isSamePlayer = followPlayer();
    const question = (newestQuestion += 1);
    const askedAtMs = Date.now();
    const answer = await api.get('/social/challenges').catch(() => null);
    // Who waits for this one goes by the newest, or by this one after all if that is lost.
    if (question !== newestQuestion) await newestAnswer;
    if (!answer || !isSamePlayer() || question < heldQuestion) return;
    heldQuestion = question;
    set(readChatChallenges(answer.data, askedAtMs));
  }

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
    refresh() {
      newestAnswer = ask();
      return newestAnswer;
    },
    dropIncoming: (id) =>
      set(({ incoming, declined }) => ({
        incoming: incoming.filter((challenge) => challenge.id !== id),
        declined: declined?.id === id ? null : declined,
      })),
    holdDeclined: (declined) => set({ declined }),
    hideOutcome: (hiddenOutcome) => set({ hiddenOutcome }),
    async setReceiving(receiving) {
      const isSamePlayer = followPlayer();
      const { data } = await api.put('/social/challenges/preferences', { receiving });
      if (!isSamePlayer()) return;
      set(({ config, incoming }) => ({
        config: config && { ...config, receiving: asRecord(data).receiving === true },
        incoming: receiving ? incoming : [],
      }));
    },
    openComposer(target) {
      set({ target: { ...target, openedAt: Date.now() } });
      void get().loadConfig();
      // It offers stakes, and a pause may have begun on another device.
      void refreshProtection();
    },
    closeComposer: () => set({ target: null }),
  };
});

useChallengesStore.subscribe(({ incoming }) => useFirstInLineStore.setState({ challenges: incoming.length }));
onPlayerChange(() => useChallengesStore.setState(NOTHING));
