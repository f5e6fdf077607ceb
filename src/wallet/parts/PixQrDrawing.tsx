import createQrCode from 'qrcode-generator';
import { memo } from 'react';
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

export interface PixQrDrawingProps {
  code: string;
  size: number;
}

export const PixQrDrawing = memo(({ code, size }: PixQrDrawingProps) => {
  const { path, count } = drawModules(code);
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${count} ${count}`}>
      <Path d={path} fill="#000000" />
    </Svg>
  );
});
