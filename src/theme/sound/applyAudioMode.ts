import { setAudioMode } from '../../platform/audio';

/** Must be done before anything plays: a phone in its default mode stops the player's own music. */
export const applyAudioMode = (): Promise<void> =>
  setAudioMode({
    playsInSilentMode: true,
    shouldPlayInBackground: false,
    allowsRecording: false,
    shouldRouteThroughEarpiece: false,
    interruptionMode: 'mixWithOthers',
  });
