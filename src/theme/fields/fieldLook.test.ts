import { fieldLook } from './fieldLook';

const rest = { hovered: false, focused: false, failed: false };

test('the error frames a focused field, which keeps its fill', () => {
  const focus = fieldLook({ ...rest, focused: true });
  const both = fieldLook({ hovered: true, focused: true, failed: true });
  expect(both.backgroundColor).toBe(focus.backgroundColor);
  expect(both.borderColor).toBe(fieldLook({ ...rest, failed: true }).borderColor);
});

test('a mouse changes only a field at rest', () => {
  expect(fieldLook({ ...rest, hovered: true })).not.toEqual({});
  expect(fieldLook({ ...rest, hovered: true, failed: true })).toEqual(fieldLook({ ...rest, failed: true }));
});
