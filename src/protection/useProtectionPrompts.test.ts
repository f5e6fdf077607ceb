import { act, renderHook } from '@testing-library/react-native';
import { api } from '../services/api';
import { useProtectionStore } from './protection.store';
import { useProtectionPrompts } from './useProtectionPrompts';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));

test.each(['closePauseSuggestion', 'closeBudget'] as const)(
  'after %s the tables know what holds from now on',
  async (close) => {
    let state = 'CLEAR';
    jest.mocked(api.get).mockImplementation(async () => ({ data: { state } }) as never);
    const { result } = renderHook(useProtectionPrompts, { initialProps: true });
    await act(async () => undefined);
    expect(useProtectionStore.getState().protection?.state).toBe('CLEAR');

    state = 'PAUSED';
    await act(async () => result.current[close]());
    expect(useProtectionStore.getState().protection?.state).toBe('PAUSED');
  },
);
