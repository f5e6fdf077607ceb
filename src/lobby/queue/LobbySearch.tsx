/*
 * Draws the running search over the lobby, wholly from the search store. LobbySearch reads the
 * search, turns it into a title and a text, and hands both to the overlay, which is visible while
 * the search is not null. SearchExtras adds the offer of a computer match, the countdown of an
 * open table and the join error. Changes go back through searchControl, retryJoin and the offer
 * card, and return here as a new store state.
 */
import { lazy, Suspense, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { Loading } from '../../theme/LoadState';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { minutesAndSeconds } from '../../utils/clockTexts';
import { loadOnce } from '../../utils/loadOnce';
import { cancelQueueSearch, changeSearch } from '../searchControl';
import { QueueSearchingOverlay } from '../QueueSearchingOverlay';
import { FreeQueueAiOfferCard } from './FreeQueueAiOfferCard';
import { retryJoin } from './joinQueue';
import { useSearchStore, type Search } from './search.store';
import { useWaitingSeats } from './useWaitingSeats';

/** Most searches are over before anybody talks. */
const SocialChat = lazy(
  loadOnce(async () => ({ default: (await import('../../social/SocialChat')).SocialChat })),
);

/**
 * The order of the checks is the priority: an open table hides the bot phase, and the bot phase
 * hides the count of seats. With two seats taken in FFA_4P the text ends in "2/4", but only while
 * the phase is waiting_human.
 */
function searchTexts(
  { params, openTable, botPhase }: Search,
  seatsTaken: number,
): [title: string | undefined, text: string] {
  if (openTable)
    return [`Mesa R$${Math.round(openTable.betAmount)} aberta`, 'Chamando jogadores disponíveis…'];
  if (botPhase !== 'waiting_human') return [undefined, 'Preparando partida contra IA...'];
  if (params.mode === 'FFA_4P') return [undefined, `Aguardando jogadores · ${seatsTaken}/4`];
  return [undefined, 'Aguardando outro jogador…'];
}

function OpenTableCountdown({ expiresAt }: { expiresAt: number }) {
  const seconds = useSecondsUntil(expiresAt);
  useEffect(() => {
    // Clearing the table at zero also removes this countdown, since SearchExtras renders it only
    // while openTable is set. The search itself goes on.
    if (seconds === 0) changeSearch({ openTable: null });
  }, [seconds]);
  return <Text style={styles.countdown}>{minutesAndSeconds(seconds)}</Text>;
}

const JoinError = ({ text }: { text: string }) => (
  <View accessibilityRole="alert" style={styles.error}>
    <Text style={styles.errorText}>{text}</Text>
    <Button title="Tentar novamente" variant="quiet" onPress={() => void retryJoin()} />
  </View>
);

function SearchExtras({ search: { openTable, params, startedAt, botPhase, error } }: { search: Search }) {
  // The bet of an open table goes before that of the search: a search for 0 with an open table of
  // 5 is not free and gets no offer of a computer match.
  const isFree = (openTable?.betAmount ?? params.betAmount) <= 0;
  return (
    <>
      {isFree && <FreeQueueAiOfferCard startedAt={startedAt} phase={botPhase} />}
      {openTable && <OpenTableCountdown expiresAt={openTable.expiresAt} />}
      {error && <JoinError text={error} />}
    </>
  );
}

/** The search that goes on, over the lobby. */
export function LobbySearch() {
  const search = useSearchStore((state) => state.search);
  // Hooks cannot be skipped, so without a search this one still runs, with a bet of 0.
  const seatsTaken = useWaitingSeats(search?.params.betAmount ?? 0);
  const [title, text] = search ? searchTexts(search, seatsTaken) : [];
  return (
    <QueueSearchingOverlay
      visible={search !== null}
      title={title}
      text={text}
      cancelTitle="Cancelar"
      onCancel={cancelQueueSearch}
      chat={
        <Suspense fallback={<Loading />}>
          <SocialChat />
        </Suspense>
      }
    >
      {search && <SearchExtras search={search} />}
    </QueueSearchingOverlay>
  );
}

const styles = StyleSheet.create({
  countdown: {
    marginTop: 12,
    color: colors.textPrimary,
    ...typeset.page,
    fontVariant: ['tabular-nums'],
  },
  error: { alignSelf: 'stretch', gap: 12, marginTop: 20 },
  errorText: { color: colors.error, ...typeset.note, textAlign: 'center' },
});
