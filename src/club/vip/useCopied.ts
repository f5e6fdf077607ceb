import { useEffect, useState } from 'react';
import { copyText } from '../../platform/clipboard';

/** Copies a text and tells that it has been done, for a while if one is named. */
export function useCopied(text: string, forMs?: number) {
  const [copies, setCopies] = useState(0);
  useEffect(() => {
    if (copies === 0 || forMs === undefined) return undefined;
    const timer = setTimeout(() => setCopies(0), forMs);
    return () => clearTimeout(timer);
  }, [copies, forMs]);
  return {
    isCopied: copies > 0,
    copy: () =>
      void copyText(text).then(
        () => setCopies((before) => before + 1),
        () => undefined,
      ),
  };
}
