import type { RefObject } from 'react';
import type { View } from 'react-native';

/** On the phone a screen reader finds its own way. */
export const useReactionKeys = (
  _panel: RefObject<View | null>,
  _isOpen: boolean,
  _onClose: () => void,
): void => undefined;
