import type { PickedPhoto } from './photoPicker';

/** Phones open their camera for `capture`; other browsers let a file be chosen. */
const choosePicture = (capture?: 'user' | 'environment'): Promise<PickedPhoto | null> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    if (capture) input.setAttribute('capture', capture);
    input.hidden = true;
    const settle = () => {
      const file = input.files?.[0];
      input.remove();
      resolve(
        file
          ? {
              uri: URL.createObjectURL(file),
              width: 0,
              height: 0,
              mime: file.type,
              filename: file.name,
              file,
            }
          : null,
      );
    };
    input.addEventListener('change', settle);
    input.addEventListener('cancel', settle);
    // Some browsers forget an input that stands on no page.
    document.body.append(input);
    input.click();
  });

/** The browser asks by itself. */
export const requestCameraPermission = async (): Promise<boolean> => true;

export const takePhoto = (facing: 'front' | 'back'): Promise<PickedPhoto | null> =>
  choosePicture(facing === 'front' ? 'user' : 'environment');

export const pickPhoto = (): Promise<PickedPhoto | null> => choosePicture();

/** A page that was closed has lost its picker, too. */
export const takePendingPhoto = async (): Promise<PickedPhoto | null> => null;
