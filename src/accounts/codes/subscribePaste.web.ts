import type { TextInput, View } from 'react-native';

type PasteListener = (field: TextInput, text: string) => void;

/** Hands over the whole text that is pasted into one of the fields; the browser would cut it at the field's limit. */
export function subscribePaste(fields: View | null, onPaste: PasteListener): () => void {
  const element = fields as unknown as HTMLElement | null;
  const take = (event: ClipboardEvent) => {
    event.preventDefault();
    onPaste(event.target as unknown as TextInput, event.clipboardData?.getData('text') ?? '');
  };
  element?.addEventListener('paste', take);
  return () => element?.removeEventListener('paste', take);
}
