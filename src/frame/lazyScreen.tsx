import { createElement, useEffect, useState, type ComponentType } from 'react';
import { loadOnce } from '../utils/loadOnce';
import { LostScreen } from './LostScreen';

/**
 * A screen whose script comes when it is first shown, or ahead of that. React's own way would end the whole app when
 * the script got lost, and shows nothing for a third of a second even before a screen that is there already.
 */
export function lazyScreen(load: () => Promise<ComponentType>) {
  let Loaded: ComponentType | undefined;
  let isLost = false;
  const loadScreen = loadOnce(
    async () => {
      Loaded = await load();
    },
    { failsOffline: true },
  );
  const preload = async () => {
    isLost = false;
    try {
      await loadScreen();
    } catch (error) {
      isLost = true;
      throw error;
    }
  };

  function Screen(props: object) {
    const [Shown, show] = useState(() => Loaded);
    const [tries, setTries] = useState(1);
    // Whoever waited before it came up need not wait again to hear that it is lost.
    const [vainTries, setVainTries] = useState(() => Number(isLost));

    useEffect(() => {
      if (Shown || vainTries === tries) return undefined;
      let hasLeft = false;
      preload().then(
        () => !hasLeft && show(() => Loaded),
        () => !hasLeft && setVainTries(tries),
      );
      return () => {
        hasLeft = true;
      };
    }, [Shown, tries, vainTries]);

    if (Shown) return createElement(Shown, props);
    if (vainTries === 0) return null;
    return (
      <LostScreen
        vainTries={vainTries}
        isTrying={tries > vainTries}
        onTryAgain={() => setTries(vainTries + 1)}
      />
    );
  }

  return { component: Screen, preload };
}
