import { act, renderHook } from '@testing-library/react-native';
import type { TextInput } from 'react-native';
import { useCodeCells } from './useCodeCells';

/** The hook with six fields that tell when they get the focus. */
function openCells() {
  const focused: number[] = [];
  const { result } = renderHook(() => useCodeCells(() => undefined));
  result.current.field.inputs.current = [0, 1, 2, 3, 4, 5].map(
    (index) => ({ focus: () => focused.push(index) }) as unknown as TextInput,
  );
  return { result, focused };
}

test('digits that come faster than they are drawn are all kept', async () => {
  const { result } = openCells();
  const { field, readCode } = result.current;
  await act(async () => {
    [...'407316'].forEach((digit, index) => field.onType(index, digit));
    // The keyboard's "go" comes as fast.
    expect(readCode()).toBe('407316');
  });
  expect(result.current.isComplete).toBe(true);
});

test('the focus follows the keys, and goes back to the start of an emptied code', async () => {
  const { result, focused } = openCells();
  await act(async () => result.current.field.onType(0, '407'));
  await act(async () => result.current.field.onBackspace(3));
  await act(async () => result.current.field.onBackspace(1));
  await act(async () => result.current.clear());
  expect(focused).toEqual([3, 2, 0]);
});
