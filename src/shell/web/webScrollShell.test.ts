import { pinWebDocumentScroll } from './webScrollShell';

const page = (scrollY: number, bodyTop: number) => ({
  scrollX: 0,
  scrollY,
  scrollTo: jest.fn(),
  document: { documentElement: { scrollTop: scrollY }, body: { scrollTop: bodyTop } },
});

test('puts a pushed page back and leaves one at rest alone', () => {
  const resting = page(0, 0);
  expect(pinWebDocumentScroll(resting as unknown as Window)).toBe(false);
  expect(resting.scrollTo).not.toHaveBeenCalled();

  const pushed = page(0, 120);
  expect(pinWebDocumentScroll(pushed as unknown as Window)).toBe(true);
  expect(pushed.scrollTo).toHaveBeenCalledWith(0, 0);
  expect(pushed.document.body.scrollTop).toBe(0);
});
