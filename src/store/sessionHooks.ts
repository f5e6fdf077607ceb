/** What a session's beginning and end must reach in the services that build on this store. */
interface SessionHooks {
  /** A new sign-in may connect again after the server had shut the former one out. */
  clearTerminalSocketBlock: () => void;
  disconnectSocket: () => void;
  /** Forgets the running game of the former player and every jump into it. */
  clearActiveGame: () => void;
  /** The device is back in the hands of the player who was signed in on it. */
  resumePush: (userId: string) => void;
  /** Nobody is called on this device any more. The server has to be told while the tokens still serve. */
  detachPush: () => Promise<void>;
}

type Step = Exclude<keyof SessionHooks, 'resumePush' | 'detachPush'>;

let hooks: SessionHooks | null = null;

export function registerSessionHooks(registered: SessionHooks): void {
  hooks = registered;
}

/** Runs a hook; its failure must not keep a session from opening or closing. */
export function runSessionHook(name: Step): void {
  try {
    hooks?.[name]();
  } catch {
    // The rest of the session's steps still have to run.
  }
}

export const resumePush = (userId: string): void => hooks?.resumePush(userId);

export const detachPush = async (): Promise<void> => hooks?.detachPush();
