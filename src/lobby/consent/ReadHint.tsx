import { Text } from '../../theme/Text';
import { noteStyle } from './noteStyle';
import type { Reading } from './useReadToEnd';

/** Keeps its place once it has gone: nothing moves under the finger that scrolls. */
export const ReadHint = ({ reading: { progress }, children }: { reading: Reading; children: string }) =>
  progress !== 'fits' && (
    <Text aria-hidden={progress === 'read'} style={[noteStyle, progress === 'read' && { opacity: 0 }]}>
      {children}
    </Text>
  );
