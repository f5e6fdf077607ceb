import type { StoreApi } from 'zustand';
import { httpStatus } from '../../services/apiErrors';
import { notifyTransportFailure } from '../../services/connectionToast';
import { toast } from '../../store/toast.store';
import { serverErrorText } from '../../utils/serverErrorText';

/**
 * Notes why a feed could not be read, which stands in its place while there is nothing else to show. Over what is shown a
 * toast tells it, once until the feed can be read again.
 */
export function tellFeedFailure(
  { getState, setState }: Pick<StoreApi<{ failure: string }>, 'getState' | 'setState'>,
  cause: unknown,
  { text, isOverContent }: { text: string; isOverContent: boolean },
): void {
  const failure = serverErrorText(cause, text);
  if (isOverContent && !getState().failure) {
    if (httpStatus(cause) === undefined) notifyTransportFailure();
    else toast.error(failure);
  }
  setState({ failure });
}
