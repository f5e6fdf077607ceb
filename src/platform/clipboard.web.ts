import { setStringAsync } from 'expo-clipboard';
import type { copyText as copyNativeText } from './clipboard';

/** Where a browser refuses its clipboard, the text is copied from a field of its own, which takes the focus. */
export const copyText: typeof copyNativeText = async (text) => {
  const focused = document.activeElement as HTMLElement | null;
  const isCopied = await setStringAsync(text);
  if (document.activeElement !== focused) focused?.focus();
  if (!isCopied) throw new Error('The clipboard took no text');
};
