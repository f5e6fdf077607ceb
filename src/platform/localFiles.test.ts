import { deleteCachedFile } from './localFiles';

const mockDelete = jest.fn<void, [string]>();
jest.mock('expo-file-system', () => ({
  Paths: { cache: { uri: 'file:///data/app/cache/' } },
  File: function File(uri: string) {
    return { delete: () => mockDelete(uri) };
  },
}));

test('only what the app has written for itself is deleted', () => {
  mockDelete.mockImplementationOnce(() => {
    throw new Error('No such file');
  });
  deleteCachedFile('file:///data/app/cache/gone.jpg');
  deleteCachedFile('file:///data/app/cache/ImagePicker/1.jpg');
  deleteCachedFile('file:///storage/emulated/0/DCIM/Camera/1.jpg');
  deleteCachedFile('content://media/picker/0/1');
  expect(mockDelete.mock.calls.flat()).toEqual([
    'file:///data/app/cache/gone.jpg',
    'file:///data/app/cache/ImagePicker/1.jpg',
  ]);
});
