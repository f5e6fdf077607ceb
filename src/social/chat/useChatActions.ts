import { useCallback, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { useChallengesStore } from '../challenges/challenges.store';
import { useChatDraft } from './chatDraft';
import type { ChatMessage } from './chatMessages';
import {
  blockPlayer,
  fetchBlockedPlayers,
  reportSocialContent,
  unblockPlayer,
  type BlockedUser,
  type SocialReportReason,
} from '../people/socialModeration';
import type { ChatFeed } from './chatFeed';

/** What the sheet is about. */
export type ChatSheet =
  | { about: 'message'; message: ChatMessage; showsMore?: boolean }
  | { about: 'report'; message: ChatMessage }
  | { about: 'blocks'; players: readonly BlockedUser[] };

/** What a player can do about a message of another one, and about those whom they have blocked. */
export function useChatActions(feed: ChatFeed) {
  const [sheet, setSheet] = useState<ChatSheet | null>(null);
  const { isBusy, run } = useSingleRequest();
  const close = () => setSheet(null);
  const request = (ask: () => Promise<void>, failureText: string) => {
    feed.tellError('');
    void run(ask, () => feed.tellError(failureText));
  };

  return {
    sheet,
    isBusy,
    close,
    select: useCallback((message: ChatMessage) => setSheet({ about: 'message', message }), []),
    show: setSheet,

    answer: (answered: ChatMessage) => {
      useChatDraft.setState({ answered });
      close();
    },

    challenge: ({ author }: ChatMessage) => {
      close();
      useChallengesStore.getState().openComposer(author);
    },

    setReceivingChallenges: (isReceiving: boolean) =>
      request(
        () => useChallengesStore.getState().setReceiving(isReceiving),
        'Não foi possível salvar sua preferência.',
      ),

    report: ({ id }: ChatMessage, reason: SocialReportReason) =>
      request(async () => {
        await reportSocialContent(id, reason);
        close();
      }, 'Não foi possível enviar a denúncia.'),

    block: ({ author }: ChatMessage) =>
      request(async () => {
        await blockPlayer(author.id);
        // Nor is anybody answered who is not seen any more.
        if (useChatDraft.getState().answered?.author.id === author.id)
          useChatDraft.setState({ answered: null });
        close();
        feed.reloadWhole();
      }, 'Não foi possível bloquear o jogador.'),

    openBlocks: () =>
      request(
        async () => setSheet({ about: 'blocks', players: await fetchBlockedPlayers() }),
        'Não foi possível carregar os bloqueios.',
      ),

    unblock: (playerId: string) =>
      request(async () => {
        await unblockPlayer(playerId);
        setSheet((shown) =>
          shown?.about === 'blocks'
            ? { ...shown, players: shown.players.filter(({ id }) => id !== playerId) }
            : shown,
        );
        feed.reloadWhole();
      }, 'Não foi possível desfazer o bloqueio.'),
  };
}

export type ChatActions = ReturnType<typeof useChatActions>;
