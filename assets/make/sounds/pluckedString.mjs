import { bandpass, lowpass } from './filters.mjs';
import { SAMPLE_RATE, toSamples } from './tone.mjs';

/**
 * A string as a loop of delay: the pluck runs round and loses its highs at each turn. `damping` (0 to 1) is how
 * fast they go, `ring` the time to fall by 60 dB, `finger` the softness of the pluck in hertz, `place` where
 * along the string it is plucked, `body` the resonances of the wood as [hertz, q, share], `release` the muting
 * hand's time in seconds.
 */
export function pluckedString(hertz, seconds, { damping, ring, finger, place, body, release }) {
  const loss = damping * Math.min(1, (110 / hertz) ** 0.9);
  const turn = (2 * Math.PI * hertz) / SAMPLE_RATE;
  const lag = Math.atan2(loss * Math.sin(turn), 1 - loss * Math.cos(turn)) / turn;
  const period = SAMPLE_RATE / hertz - lag;
  const whole = Math.floor(period - 0.3);
  const rest = period - whole;
  const allpass = (1 - rest) / (1 + rest);
  const keep = 10 ** (-3 / (ring * hertz));

  const string = new Float32Array(whole);
  const soft = lowpass(finger);
  const softer = lowpass(finger);
  const echo = Math.round(whole * place);
  const pluck = Float32Array.from({ length: whole }, (_, i) => softer(soft(i === 0 ? 1 : 0)));
  for (let i = 0; i < whole; i++) string[i] = pluck[i] - pluck[(i - echo + whole) % whole];

  const wood = body.map(([at, q, share]) => ({ filter: bandpass(at, q), share }));
  const held = toSamples(seconds);
  const sound = new Float32Array(held + toSamples(release * 6));
  let [damped, passedIn, passedOut] = [0, 0, 0];
  for (let i = 0, at = 0; i < sound.length; i++, at = at + 1 === whole ? 0 : at + 1) {
    const x = string[at];
    damped = (1 - loss) * x + loss * damped;
    passedOut = allpass * (damped - passedOut) + passedIn;
    passedIn = damped;
    string[at] = passedOut * keep;
    const muted = i < held ? 1 : Math.exp(-(i - held) / (release * SAMPLE_RATE));
    sound[i] = muted * wood.reduce((sum, { filter, share }) => sum + share * filter(x), x);
  }
  return sound;
}
