/** What a session's beginning and end must reach in the services that build on this store. */
export interface SessionHooks {
  /** A new sign-in may connect again after the server had shut the former one out. */
  clearTerminalSocketBlock: () => void;
  disconnectSocket: () => void;
  /** Forgets the running game of the former player and every jump into it. */
  clearActiveGame: () => void;
}

let hooks: SessionHooks | null = null;

export function registerSessionHooks(registered: SessionHooks): void {
  hooks = registered;
}

/** Runs a hook; its failure must not keep a session from opening or closing. */
export function runSessionHook(name: keyof SessionHooks): void {
  try {
    hooks?.[name]();
  } catch {
    // The rest of the session's steps still have to run.
  }
}
