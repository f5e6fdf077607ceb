import type { TextInput, View } from 'react-native';

type PasteListener = (field: TextInput, text: string) => void;

/** The phone tells of a paste as of any typed text. */
export const subscribePaste = (_fields: View | null, _onPaste: PasteListener) => (): void => undefined;
