/*
 * Checks the spacing of socket reports with explicit times, against a post that rejects on each
 * call.
 */
import { api } from '../api';
import { reportSocketDiagnostic } from './socketDiagnostics';

jest.mock('../api', () => ({ api: { post: jest.fn(() => Promise.reject(new Error('offline'))) } }));

test('sends each reason at most every 30 s, whether or not it arrives', () => {
  reportSocketDiagnostic('reconnect_attempt', 100_000);
  reportSocketDiagnostic('reconnect_ok', 100_001);
  reportSocketDiagnostic('reconnect_attempt', 129_999);
  expect(api.post).toHaveBeenCalledTimes(2);
  // 129,999 is 29,999 ms after the first report and is dropped; exactly 30,000 ms is enough.
  reportSocketDiagnostic('reconnect_attempt', 130_000);
  expect(api.post).toHaveBeenCalledTimes(3);
  expect(api.post).toHaveBeenLastCalledWith('/analytics/socket-diagnostic', { reason: 'reconnect_attempt' });
});
