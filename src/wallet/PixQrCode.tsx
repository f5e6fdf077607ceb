import createQrCode from 'qrcode-generator';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

/** Each dark square as a piece of one path. */
function drawModules(code: string): { path: string; count: number } {
  // The smallest that holds the code, with the least repair: it is read from a screen.
  const qr = createQrCode(0, 'L');
  qr.addData(code);
  qr.make();
  const count = qr.getModuleCount();
  const squares = Array.from({ length: count * count }, (_, at) => [at % count, Math.floor(at / count)]);
  const dark = squares.filter(([column, row]) => qr.isDark(row, column));
  return { path: dark.map(([column, row]) => `M${column} ${row}h1v1h-1z`).join(''), count };
}

interface PixQrCodeProps {
  code: string;
  size?: number;
}

export const PixQrCode = memo(({ code, size = 140 }: PixQrCodeProps) => {
  const { path, count } = drawModules(code);
  return (
    <View accessible accessibilityRole="image" accessibilityLabel="QR Code do Pix" style={styles.paper}>
      <Svg width={size} height={size} viewBox={`0 0 ${count} ${count}`}>
        <Path d={path} fill="#000000" />
      </Svg>
    </View>
  );
});

const styles = StyleSheet.create({
  // The white around it belongs to the code.
  paper: {
    padding: 8,
    borderRadius: 6,
    backgroundColor: '#FFFFFF',
  },
});
