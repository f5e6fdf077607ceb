import { useEffect } from 'react';
import { watchAnswers } from '../../platform/alertDialog';
import { noteDeparture } from './TapShield';

/** The phone has dialogs of its own for what `showAlert` says and asks. */
export function AlertHost() {
  useEffect(() => watchAnswers(noteDeparture), []);
  return null;
}
