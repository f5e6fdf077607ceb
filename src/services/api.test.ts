import { useToastStore } from '../store/toast.store';
import { api, apiPathSegment, apiUrl } from './api';
import { notifyTransportFailure } from './connectionToast';
import { currentEndpoint } from './endpoints';
import { httpClient, setApiBaseAddress } from './http/httpClient';

test.each([
  ['0f8fad5b-d9cb-469f-a165-70867728950e', '0f8fad5b-d9cb-469f-a165-70867728950e'],
  ['a/b', 'a%2Fb'],
  ['../auth/logout?x#y', '..%2Fauth%2Flogout%3Fx%23y'],
  [42, '42'],
])('the id %s stays one segment', (id, segment) => {
  expect(apiPathSegment(id)).toBe(segment);
});

test.each([undefined, null, '', '.', '..', '\ud800'])('refuses the id %j', (id) => {
  expect(() => apiPathSegment(id)).toThrow();
});

test.each([
  ['cosmetics/x.png', 'https://api.example/api/v1/cosmetics/x.png'],
  ['/cosmetics/x.png', 'https://api.example/api/v1/cosmetics/x.png'],
  ['HTTPS://pictures.example/x.png', 'HTTPS://pictures.example/x.png'],
  ['data:image/png;base64,AA==', 'data:image/png;base64,AA=='],
  ['file:///cache/x.png', 'file:///cache/x.png'],
])('%s is loaded from %s', (path, address) => {
  setApiBaseAddress('https://api.example/api/v1/');
  expect(apiUrl(path)).toBe(address);
});

test('an answer takes back the notice that the line is gone', async () => {
  const told = () => useToastStore.getState().toasts.map(({ message }) => message);
  httpClient.defaults.adapter = async (config) => ({
    data: {},
    status: 200,
    statusText: '',
    headers: {},
    config,
  });
  setApiBaseAddress(currentEndpoint().apiBase);
  notifyTransportFailure();
  expect(told()).toEqual(['Reconectando…']);
  await api.get('/auth/features');
  expect(told()).toEqual([]);
});
