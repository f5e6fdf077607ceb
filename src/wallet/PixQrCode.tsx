import { lazy, Suspense, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { loadOnce } from '../utils/loadOnce';
import type { PixQrDrawingProps } from './parts/PixQrDrawing';

const loadDrawing = loadOnce(async () => (await import('./parts/PixQrDrawing')).PixQrDrawing);
// Without it the code can still be copied.
const PixQrDrawing = lazy(async (): Promise<{ default: ComponentType<PixQrDrawingProps> }> => ({
  default: await loadDrawing().catch(() => () => null),
}));

interface PixQrCodeProps {
  code: string;
  size?: number;
}

/** Only who pays by Pix needs the script that draws it. */
export const PixQrCode = ({ code, size = 140 }: PixQrCodeProps) => (
  <View accessible accessibilityRole="image" accessibilityLabel="QR Code do Pix" style={styles.paper}>
    <View style={{ width: size, height: size }}>
      <Suspense>
        <PixQrDrawing code={code} size={size} />
      </Suspense>
    </View>
  </View>
);

const styles = StyleSheet.create({
  // The white around it belongs to the code.
  paper: { padding: 8, borderRadius: 6, backgroundColor: '#FFFFFF' },
});
