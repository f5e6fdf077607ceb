import {
  CameraType,
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  type ImagePickerResult,
} from 'expo-image-picker';

export interface PickedPhoto {
  uri: string;
  /** 0 when unknown. */
  width: number;
  height: number;
  /** What the picker says of it; both may be empty. */
  mime: string;
  filename: string;
  /** Only browsers give the content itself. */
  file?: Blob;
}

const ONE_PICTURE = { mediaTypes: 'images', quality: 0.9 } as const;

function firstOf({ assets }: Pick<ImagePickerResult, 'assets'>): PickedPhoto | null {
  const picture = assets?.[0];
  if (!picture?.uri) return null;
  const { uri, width, height, mimeType, fileName } = picture;
  return { uri, width, height, mime: mimeType ?? '', filename: fileName ?? '' };
}

export const requestCameraPermission = async (): Promise<boolean> =>
  (await requestCameraPermissionsAsync()).granted;

/** Null when the player takes none. */
export const takePhoto = async (facing: 'front' | 'back'): Promise<PickedPhoto | null> =>
  firstOf(await launchCameraAsync({ ...ONE_PICTURE, cameraType: CameraType[facing] }));

/** The system's own gallery, which needs no permission: the app only sees what the player picks. */
export const pickPhoto = async (): Promise<PickedPhoto | null> =>
  firstOf(await launchImageLibraryAsync(ONE_PICTURE));

/** Taken or picked while the system had stopped the app, which it does when the camera needs the memory. */
export async function takePendingPhoto(): Promise<PickedPhoto | null> {
  const result = await getPendingResultAsync();
  return result && 'assets' in result ? firstOf(result) : null;
}
