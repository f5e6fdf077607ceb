import { memo, useId } from 'react';
import Svg, { Circle, Defs, Ellipse, G, Path, RadialGradient, Stop } from 'react-native-svg';

export const TOMATO_SIZE = 40;
export const SPLAT_SIZE = 78;

const SKIN = '#DE2C28';
const SHADE = '#8E0F1C';
const SHINE = { stroke: '#FFD9C7', strokeLinecap: 'round', fill: 'none', opacity: 0.9 } as const;

/** It sees what is coming. */
export const TomatoDrawing = memo(function TomatoDrawing() {
  const id = useId();
  return (
    <Svg width={TOMATO_SIZE} height={TOMATO_SIZE} viewBox="0 0 40 40">
      <Defs>
        <RadialGradient id={id} cx="0.36" cy="0.3" r="0.8">
          <Stop offset="0" stopColor="#FF7A55" />
          <Stop offset="0.42" stopColor="#E93A2A" />
          <Stop offset="1" stopColor="#A81420" />
        </RadialGradient>
      </Defs>
      <Ellipse cx="20.6" cy="23.2" rx="16.6" ry="14.6" fill={SHADE} />
      <Ellipse cx="19.6" cy="22.2" rx="16.4" ry="14.2" fill={`url(#${id})`} />
      <Path d="M8.2 17.6c1.2-3.8 4.2-5.8 7.1-6" strokeWidth="2.6" {...SHINE} />
      <Path
        d="M19.8 12.6c-3 1.3-6.5.7-8.4-1.7 2.8.4 4.3-.6 5.8-1.7-.9-1.6-2.3-2.6-3.5-3 2.9-.6 5.1.4 6.4 2.1 1.4-2 3.9-3.1 6.6-2.6-1.6.9-2.7 2.2-3.4 3.6 2 .6 4.1 1.2 6.3.4-1.8 3.1-5.6 4.1-8.3 2.9l-.8 2.7z"
        fill="#3E9B3A"
      />
      <Path d="M19.5 9.3c-.2-2.4.5-4.7 2.6-6.4l2.1 1.4c-1.6 1.4-2.4 3-2.5 5z" fill="#2B6E2C" />
      {[15, 24.2].map((x) => (
        <Ellipse key={x} cx={x} cy="21.6" rx="3" ry="3.5" fill="#ffffff" />
      ))}
      {[15.8, 23.4].map((x) => (
        <Circle key={x} cx={x} cy="22.3" r="1.5" fill="#2A0A0E" />
      ))}
      <Ellipse cx="19.6" cy="29" rx="2.7" ry="3" fill="#5E0A15" />
    </Svg>
  );
});

const SPLASH =
  'M32.9 14c.2-1.4-.7-3.7-.3-5c.5-1.3 1.9-2.7 3-2.8c1-.1 2.7 .9 3.4 2.1c.7 1.2 .1 3.4 .8 5c.7 1.6 2.4 3.4 3.3 4.6c.9 1.2 1.5 2.7 2.2 2.6c.6-.1 .9-2.7 1.8-3.3c1-.6 2.7-.7 3.6-.3c.9 .5 1.8 2.1 1.8 3.2c0 1.1-2.2 3-1.7 3.4c.5 .4 3-1 4.7-1c1.7 0 3.7 1 5.3 .8c1.7-.3 3.4-2.2 4.8-2.2c1.4-.1 3.3 .7 3.9 1.7c.5 1 .1 3-.8 4.2c-.8 1.1-3.1 1.3-4.5 2.7c-1.3 1.4-2.6 4-3.5 5.5c-.8 1.4-1.8 2.7-1.4 3.3c.4 .7 3 0 3.9 .7c.9 .7 1.7 2.4 1.5 3.4c-.1 1.1-1.3 2.5-2.4 2.9c-1.1 .4-3.4-.8-3.9-.5c-.6 .4 .1 1.3 .8 2.6c.7 1.3 2.1 3.7 3.4 5.2c1.2 1.4 3.3 2.1 4 3.4c.7 1.3 .7 3.5 0 4.3c-.7 .9-2.8 1.4-4.2 1.1c-1.4-.3-2.6-2.4-4.4-3c-1.7-.6-4.5-.5-6.2-.6c-1.6-.1-3.3-.6-3.8 0c-.5 .7 1.3 2.9 1 4c-.2 1.2-1.5 2.7-2.6 3c-1 .3-2.9-.3-3.7-1.2c-.8-.8-.7-3.5-1.2-3.9c-.6-.4-1.2 .8-2.1 1.7c-.9 .8-2.5 2-3.2 3.4c-.8 1.4-.7 3.8-1.5 4.9c-.9 1-2.8 1.9-3.8 1.6c-1.1-.3-2.3-1.9-2.6-3.2c-.2-1.4 1.2-3.3 1-5c-.2-1.8-1.5-3.9-2-5.5c-.5-1.6-.4-3.7-1-4c-.7-.3-1.9 2.1-3 2.3c-1.1 .3-2.8-.3-3.5-1c-.6-.8-.8-2.6-.4-3.6c.4-1 3-2.1 2.8-2.5c-.2-.5-2.6 0-4-.3c-1.5-.3-2.9-1.4-4.5-1.6c-1.5-.2-3.7 1-5.1 .6c-1.4-.3-2.9-1.7-3.1-2.8c-.2-1.1 .8-2.9 2-3.7c1.1-.8 3.5-.3 5-1.2c1.5-.9 2.5-3.1 3.7-4.2c1.2-1.1 3.4-1.9 3.4-2.6c0-.8-2.9-.9-3.5-1.9c-.7-.9-.9-2.8-.5-3.7c.5-.9 2.1-1.9 3.2-1.9c1.2-.1 3.1 1.8 3.6 1.6c.6-.3-.4-2-.4-3.1c-.1-1.2 .7-2.5 .4-3.8c-.4-1.4-2.3-2.9-2.5-4.2c-.2-1.3 .3-3.1 1.2-3.7c.9-.6 2.8-.5 3.9 .2c1.2 .7 1.9 3.1 3 3.9c1 .8 2.4 1.3 3.2 .9c.8-.4 1.4-2.1 1.7-3.5Z';

const SEEDS = [
  { x: 33, y: 44, turn: -30 },
  { x: 46, y: 41, turn: 35 },
  { x: 40, y: 50, turn: 80 },
  { x: 45, y: 30, turn: -60 },
];

export const SplatDrawing = memo(function SplatDrawing() {
  return (
    <Svg width={SPLAT_SIZE} height={SPLAT_SIZE} viewBox="0 0 78 78">
      <Path d={SPLASH} fill={SHADE} transform="translate(1 1.6)" />
      <Path d={SPLASH} fill={SKIN} />
      <Path d={SPLASH} fill="#F4553B" transform="translate(12.3 11.9) scale(0.66)" />
      <G fill={SKIN}>
        <Circle cx="72" cy="14" r="2.8" />
        <Circle cx="9" cy="62" r="3.4" />
        <Circle cx="64" cy="70" r="2.2" />
      </G>
      <G fill="#FFDF9A">
        {SEEDS.map(({ x, y, turn }) => (
          <Ellipse key={turn} cx={x} cy={y} rx="2.4" ry="1.5" transform={`rotate(${turn} ${x} ${y})`} />
        ))}
      </G>
      <Path d="M22.5 36.5c1-7 5.5-11.5 12-12.5" strokeWidth="2.8" {...SHINE} />
    </Svg>
  );
});
