/*
 * Takes one photo from the camera or gallery to the caller's storePhoto: permission first, then
 * the slot is remembered, the picker opens and the picture is prepared. Errors on the way end in
 * an alert and do not reach the caller. The preparation can outlast the screen, so a ref tells
 * whether the photo is still wanted.
 */
import { useEffect, useRef, useState } from 'react';
import { deleteCachedFile } from '../../platform/localFiles';
import { pickPhoto, requestCameraPermission, takePhoto } from '../../platform/photoPicker';
import { preparePickedPhoto } from './kycPhotoFiles';
import { showKycPickerAlert } from '../../accounts/kycSupport';
import type { KycPhotoSlot, KycPreparedPhoto } from './kycPhoto';

export type PhotoSource = 'camera' | 'gallery';

const SOURCE_FAILED: Record<PhotoSource, string> = {
  camera: 'Não foi possível usar a câmera',
  gallery: 'Não foi possível abrir a galeria',
};

interface PhotoPickerOptions {
  /** Before the app may be stopped for the picker's sake. */
  rememberSlot: (slot: KycPhotoSlot) => Promise<void>;
  storePhoto: (slot: KycPhotoSlot, photo: KycPreparedPhoto) => void;
}

/** Lets the player take or choose a photo, and makes it ready to be sent. */
export function useKycPhotoPicker({ rememberSlot, storePhoto }: PhotoPickerOptions) {
  const [isCameraRefused, setIsCameraRefused] = useState(false);
  /** Its new photo is being written. */
  const [preparing, setPreparing] = useState<KycPhotoSlot | null>(null);
  // A ref and not state, because a pickImage that began before the screen closed must still read
  // the newest value.
  const hasLeft = useRef(false);
  useEffect(() => {
    // In development, React's strict mode runs the cleanup and the effect once more after
    // mounting; without this line the flag would stay true and new photos would be deleted.
    hasLeft.current = false;
    return () => {
      hasLeft.current = true;
    };
  }, []);

  const mayUseCamera = async () => {
    const isGranted = await requestCameraPermission();
    setIsCameraRefused(!isGranted);
    if (!isGranted)
      showKycPickerAlert(
        'Permissão necessária',
        'Precisamos de acesso à câmera para continuar a verificação de identidade.',
      );
    return isGranted;
  };

  const pickImage = async (slot: KycPhotoSlot, source: PhotoSource) => {
    try {
      // A refusal returns before rememberSlot, so no slot is noted for a camera that does not
      // open.
      if (source === 'camera' && !(await mayUseCamera())) return;
      await rememberSlot(slot);
      // These are sides of the phone, not slots: the slot called front is taken with the back
      // camera.
      const facing = slot === 'selfie' ? 'front' : 'back';
      const picked = await (source === 'camera' ? takePhoto(facing) : pickPhoto());
      if (!picked) return;
      setPreparing(slot);
      const prepared = await preparePickedPhoto(slot, picked);
      if (!prepared.ok) showKycPickerAlert('Foto não aceita', prepared.message);
      // Another player may be here by now.
      else if (hasLeft.current) deleteCachedFile(prepared.photo.uri);
      else storePhoto(slot, prepared.photo);
    } catch {
      showKycPickerAlert(SOURCE_FAILED[source], 'Tente novamente em instantes.');
    } finally {
      // Runs after the early returns and after errors too, so no slot stays marked as being
      // written.
      setPreparing(null);
    }
  };

  return { isCameraRefused, preparing, pickImage };
}
