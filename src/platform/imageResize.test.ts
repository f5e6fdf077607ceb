import { resizeImage } from './imageResize';

const mockResize = jest.fn();
jest.mock('expo-file-system', () => ({ File: class {} }));
jest.mock('expo-image-manipulator', () => {
  const release = () => undefined;
  const saveAsync = async () => ({ uri: 'new', width: 1, height: 1 });
  return {
    SaveFormat: {},
    ImageManipulator: {
      manipulate: () => ({ resize: mockResize, release, renderAsync: async () => ({ saveAsync, release }) }),
    },
  };
});

test.each([
  ['lying', 4000, 3000, { width: 2600 }],
  ['upright', 3000, 4000, { height: 2600 }],
  ['unmeasured', 0, 0, { width: 2600 }],
  ['small', 1200, 900, null],
])('the longer side of a picture gets smaller, never larger: %s', async (_, width, height, size) => {
  const written = await resizeImage('old', { edge: 2600, quality: 0.88, width, height });
  expect(written).toEqual({ uri: 'new', bytes: 0, width: 1, height: 1 });
  expect(mockResize.mock.calls).toEqual(size ? [[size]] : []);
});
