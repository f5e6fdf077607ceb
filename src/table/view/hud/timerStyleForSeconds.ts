import type { ViewStyle } from 'react-native';

type TimerStyle = Pick<ViewStyle, 'backgroundColor' | 'borderColor'>;

const RED: TimerStyle = { backgroundColor: '#3d0a0a', borderColor: '#991b1b' };

const OPPONENT = {
  green: { backgroundColor: '#14532d', borderColor: '#22c55e' },
  gold: { backgroundColor: '#422006', borderColor: '#f59e0b' },
};

const OWN = {
  green: { backgroundColor: '#0f2d17', borderColor: '#1CBB3D' },
  gold: { backgroundColor: '#1c1000', borderColor: '#b45309' },
};

export function timerStyleForSeconds(seconds: number, isOwn: boolean): TimerStyle {
  if (seconds <= 5) return RED;
  const { green, gold } = isOwn ? OWN : OPPONENT;
  return seconds <= 10 ? gold : green;
}
