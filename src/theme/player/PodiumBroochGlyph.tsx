import Svg, { Circle, Path, Rect, Text as SvgText } from 'react-native-svg';

interface Metal {
  fill: string;
  edge: string;
  shine: string;
  ink: string;
}

const GOLD: Metal = { fill: '#F2C75C', edge: '#9E721B', shine: '#FFF0B0', ink: '#352509' };
const SILVER: Metal = { fill: '#CCD6DF', edge: '#778797', shine: '#F4F8FC', ink: '#24323F' };
const BRONZE: Metal = { fill: '#C88C62', edge: '#855337', shine: '#F4C9A8', ink: '#382417' };

interface PodiumBroochGlyphProps {
  kind: string;
  place: number;
  size?: number;
}

interface DrawingProps {
  metal: Metal;
  place: number;
}

const Digit = ({ metal, place, y, fontSize }: DrawingProps & { y: number; fontSize: number }) => (
  <SvgText
    x={12}
    y={y}
    fill={metal.ink}
    fontFamily="Inter"
    fontSize={fontSize}
    fontWeight="800"
    textAnchor="middle"
  >
    {place}
  </SvgText>
);

const Medal = ({ metal, place }: DrawingProps) => (
  <>
    <Path d="M5 1h5l3.5 7h-5z" fill="#386B63" />
    <Path d="M19 1h-5l-3.5 7h5z" fill="#76B2A2" />
    <Circle cx={12} cy={14} r={8} fill={metal.fill} stroke={metal.edge} strokeWidth={1.2} />
    <Circle cx={12} cy={14} r={6.1} fill="none" stroke={metal.shine} strokeWidth={0.8} />
    <Digit metal={metal} place={place} y={17.8} fontSize={11} />
  </>
);

const Trophy = ({ metal, place }: DrawingProps) => (
  <>
    <Path
      d="M6.5 4.5H2.6c0 4 1.5 6 4.6 6.3M17.5 4.5h3.9c0 4-1.5 6-4.6 6.3"
      fill="none"
      stroke={metal.edge}
      strokeWidth={2}
    />
    <Path d="M6 2h12v7a6 6 0 0 1-12 0z" fill={metal.fill} stroke={metal.edge} strokeWidth={1.2} />
    <Path d="M7.8 4v4.5" stroke={metal.shine} strokeWidth={1.2} strokeLinecap="round" />
    <Rect x={10.5} y={15} width={3} height={4} fill={metal.edge} />
    <Path d="M8.5 18.5h7l1.5 3.5H7z" fill={metal.fill} stroke={metal.edge} strokeWidth={1} />
    <Digit metal={metal} place={place} y={11} fontSize={9} />
  </>
);

export function PodiumBroochGlyph({ kind, place, size = 20 }: PodiumBroochGlyphProps) {
  const metal = [GOLD, SILVER, BRONZE][place - 1] ?? BRONZE;
  const Drawing = kind === 'WEEK' ? Medal : Trophy;
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
      <Drawing metal={metal} place={place} />
    </Svg>
  );
}
