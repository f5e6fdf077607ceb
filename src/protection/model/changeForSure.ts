import { mayHaveActed } from '../../services/apiErrors';
import { serverErrorText } from '../../utils/serverErrorText';

interface Change<State> {
  send: () => Promise<{ data: unknown }>;
  read: (reply: unknown) => State;
  /** What holds now, by the service's word; null where no answer came. */
  findOut: () => Promise<State | null>;
  isDone: (now: State) => boolean;
}

/** Neither the change nor the question what holds now has an answer. */
export class UnknownOutcome extends Error {
  override message = 'A conexão caiu e não sabemos se a mudança já vale. Confira antes de repetir.';
}

/** A pause or a limit may hold although the answer got lost: then what the service says now stands in for it. */
export async function changeForSure<State>({ send, read, findOut, isDone }: Change<State>): Promise<State> {
  try {
    return read((await send()).data);
  } catch (failure) {
    if (!mayHaveActed(failure)) throw failure;
    const now = await findOut();
    if (now === null) throw new UnknownOutcome();
    if (!isDone(now)) throw failure;
    return now;
  }
}

/** Why a change has failed, or that nobody can tell whether it has. */
export const changeErrorText = (failure: unknown, fallback: string): string =>
  failure instanceof UnknownOutcome ? failure.message : serverErrorText(failure, fallback);
