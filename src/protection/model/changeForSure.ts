import { mayHaveActed } from '../../services/apiErrors';
import { serverErrorText } from '../../utils/serverErrorText';

interface Reply {
  data: unknown;
}

interface Change<State> {
  send: () => Promise<Reply>;
  /** What the service says now, by itself. */
  look: () => Promise<Reply>;
  read: (reply: unknown) => State;
  isDone: (now: State) => boolean;
}

/** Neither the change nor the question what holds now has an answer. */
export class UnknownOutcome extends Error {
  override message = 'A conexão caiu e não sabemos se a mudança já vale. Confira antes de repetir.';
}

/** A pause or a limit may hold although the answer got lost: then what the service says now stands in for it. */
export async function changeForSure<State>({ send, look, read, isDone }: Change<State>): Promise<State> {
  try {
    return read((await send()).data);
  } catch (failure) {
    if (!mayHaveActed(failure)) throw failure;
    const { data } = await look().catch(() => {
      throw new UnknownOutcome();
    });
    const now = read(data);
    if (!isDone(now)) throw failure;
    return now;
  }
}

/** Why a change has failed, or that nobody can tell whether it has. */
export const changeErrorText = (failure: unknown, fallback: string): string =>
  failure instanceof UnknownOutcome ? failure.message : serverErrorText(failure, fallback);
