import { LayoutAnimation, type GestureResponderEvent } from 'react-native';
import { OPEN_MS } from './presenceTimes';

/** For a press that makes room, or takes it: what moves by it glides to its new place. */
export const animateNextLayout: (press: GestureResponderEvent) => void = () =>
  LayoutAnimation.configureNext({ duration: OPEN_MS, update: { type: LayoutAnimation.Types.easeInEaseOut } });
