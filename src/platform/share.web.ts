/** Many browsers have no share sheet. One that the player closes has done its work. */
export async function shareText(text: string): Promise<void> {
  try {
    await navigator.share({ text });
  } catch (failure) {
    if ((failure as Error).name !== 'AbortError') throw failure;
  }
}
