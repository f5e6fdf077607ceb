import { findNodeHandle, TurboModuleRegistry, type TurboModule, type View } from 'react-native';

interface CapturedPicture {
  /** In pixels, whatever the size of the view. */
  width: number;
  height: number;
  /** Of the JPEG, from 0 to 1. */
  quality: number;
}

export interface ViewCapture {
  /** Gives the address of a temporary file. */
  take: (view: View, picture: CapturedPicture) => Promise<string>;
  release: (uri: string) => void;
}

interface CaptureModule extends TurboModule {
  captureRef: (node: number | null, options: object) => Promise<string>;
  releaseCapture: (uri: string) => void;
}

const captures = TurboModuleRegistry.get<CaptureModule>('RNViewShot');

/** Pictures of what a view shows. Null in builds without the package react-native-view-shot. */
export const viewCapture: ViewCapture | null = captures && {
  take: (view, picture) =>
    captures.captureRef(findNodeHandle(view), {
      ...picture,
      format: 'jpg',
      result: 'tmpfile',
      snapshotContentContainer: false,
      handleGLSurfaceViewOnAndroid: false,
    }),
  release: (uri) => captures.releaseCapture(uri),
};
