import { useState } from 'react';
import { useMoreBelow } from '../../theme/useMoreBelow';

/** Less than this below the window counts as read. */
const END_MARGIN = 40;

/** Whether a text has been read to its end. What fits needs no scrolling, and what was read once stays read. */
export function useReadToEnd() {
  const { isMoreBelow, followers } = useMoreBelow(END_MARGIN);
  const [progress, setProgress] = useState<'fits' | 'unread' | 'read'>('fits');
  if (progress === 'fits' && isMoreBelow) setProgress('unread');
  if (progress === 'unread' && !isMoreBelow) setProgress('read');
  return { progress, isMoreBelow, followers };
}

export type Reading = ReturnType<typeof useReadToEnd>;
