import { useEffect, useState } from 'react';
import { fetchedPictures } from './fetchSplash.web';
import type { useArrival as useNativeArrival } from './useArrival';

const COMING = { transitionProperty: 'opacity', transitionDuration: '160ms' };

/** A browser draws a picture while it comes, from the top down. So none shows before all have come, or are lost. */
export const useArrival: typeof useNativeArrival = (pictures) => {
  const [areHere, setAreHere] = useState(() =>
    pictures.every((picture) => fetchedPictures.get(picture)?.complete),
  );
  useEffect(() => {
    const arrivals = pictures.map((picture) => fetchedPictures.get(picture)?.decode());
    void Promise.allSettled(arrivals).then(() => setAreHere(true));
  }, [pictures]);
  return { ...COMING, opacity: areHere ? 1 : 0 };
};
