import type { appendFileToForm as appendOnPhone } from './localFiles';

const contentOf = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

/** The page's own addresses of files end with the page. */
export const localFileExists = (uri: string): Promise<boolean> =>
  contentOf(uri).then(
    () => true,
    () => false,
  );

export const deleteCachedFile = (uri: string): void => URL.revokeObjectURL(uri);

export const appendFileToForm: typeof appendOnPhone = async (form, name, { uri, mime, filename }) =>
  form.append(name, new File([await contentOf(uri)], filename, { type: mime }));
