import { memo } from 'react';
import Svg, { Circle, Path } from 'react-native-svg';

export const SpeechBubble = memo(function SpeechBubble({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path
        d="M12 3C6.5 3 2.2 6.4 2.2 10.7c0 2.6 1.5 4.8 3.9 6.2-.1 1.5-.9 2.7-2 3.5 2.2.1 4.2-.7 5.6-2.2.7.1 1.5.2 2.3.2 5.5 0 9.8-3.4 9.8-7.7S17.5 3 12 3z"
        fill="#ffffff"
      />
      {[7.6, 12, 16.4].map((x) => (
        <Circle key={x} cx={x} cy="10.7" r="1.4" fill="#4B6472" />
      ))}
    </Svg>
  );
});
