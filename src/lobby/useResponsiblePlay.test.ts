import { act, renderHook } from '@testing-library/react-native';
import { api } from '../services/api';
import { lobby } from './lobby.store';
import { useResponsiblePlay } from './useResponsiblePlay';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));

test.each(['closePauseSuggestion', 'closeBudget'] as const)(
  'after %s the tables know what holds from now on',
  async (close) => {
    let state = 'CLEAR';
    jest.mocked(api.get).mockImplementation(async () => ({ data: { state } }) as never);
    const { result } = renderHook(useResponsiblePlay, { initialProps: true });
    await act(async () => undefined);
    expect(lobby().protection?.state).toBe('CLEAR');

    state = 'PAUSED';
    await act(async () => result.current[close]());
    expect(lobby().protection?.state).toBe('PAUSED');
  },
);
