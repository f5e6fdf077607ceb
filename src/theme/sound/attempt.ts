/** A player that the platform has dropped throws at every call; it is silent already, so nothing is lost. */
export function attempt(step: () => void): void {
  try {
    step();
  } catch {
    // The next start tries again.
  }
}
