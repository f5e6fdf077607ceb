import type { StoreApi } from 'zustand';
import { httpStatus } from '../../services/apiErrors';
import { notifyTransportFailure } from '../../services/connectionToast';
import { toast } from '../../store/toast.store';
import { serverErrorText } from '../../utils/serverErrorText';

/** Feeds whose reader has been told. */
const told = new WeakSet<object>();

/**
 * Notes why a feed could not be read, which stands in its place while there is nothing else to show. Over what is shown a
 * toast tells it, once until the feed can be read again; of one lost answer nobody need know, the feed asks again.
 */
export function tellFeedFailure(
  store: Pick<StoreApi<{ failure: string }>, 'getState' | 'setState'>,
  cause: unknown,
  { text, isOverContent }: { text: string; isOverContent: boolean },
): void {
  const failure = serverErrorText(cause, text);
  if (!store.getState().failure) told.delete(store);
  if (isOverContent && !told.has(store)) {
    const isRefused = httpStatus(cause) !== undefined;
    if (isRefused) toast.error(failure);
    if (isRefused || notifyTransportFailure()) told.add(store);
  }
  store.setState({ failure });
}
