import { setStringAsync } from 'expo-clipboard';

/** Rejects when the device does not let the app write there. */
export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('The clipboard took no text');
}
