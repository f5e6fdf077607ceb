import type { Metrics } from 'react-native-safe-area-context';

const CAMERA = 34;
const BAR = 24;
const NONE = { top: 0, right: 0, bottom: 0, left: 0 };

test.each<[string, Partial<Metrics['frame']>, Partial<Metrics['insets']>]>([
  ['stands', { width: 360, height: 800 }, { top: CAMERA }],
  ['lies on its left side', { width: 800, height: 360 }, { top: BAR, left: CAMERA }],
  ['lies on its right side', { width: 800, height: 360 }, { top: BAR, right: CAMERA }],
])("a phone's camera covers nothing at the top when the phone %s as the app starts", (_, frame, insets) => {
  jest.resetModules();
  jest.doMock('react-native-safe-area-context', () => ({
    initialWindowMetrics: { frame, insets: { ...NONE, ...insets } },
  }));
  const { SYSTEM_INSETS } = require('./systemInsets') as typeof import('./systemInsets');
  expect(SYSTEM_INSETS.top).toBe(CAMERA);
});
