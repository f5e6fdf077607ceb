/*
 * Checks that a path with a leading slash is joined to the API address, other text stays unchanged
 * and an empty string gives null.
 */
import { apiBaseAddress } from '../../services/http/httpClient';
import { mediaUri } from './mediaUri';

test('only a path of the server gets the address of the API', () => {
  expect(mediaUri('/media/a.png')).toBe(`${apiBaseAddress()}/media/a.png`);
  expect(mediaUri('HTTPS://cdn.example/a.png')).toBe('HTTPS://cdn.example/a.png');
  expect(mediaUri('a.png')).toBe('a.png');
  expect(mediaUri('')).toBeNull();
});
