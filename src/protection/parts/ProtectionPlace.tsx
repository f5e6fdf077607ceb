import { useEffect, useState, type ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { KeptPlace } from '../../theme/KeptPlace';
import { LoadState } from '../../theme/LoadState';
import { dark } from '../../theme/tokens';

/** As on most phones. */
const FIRST_HEIGHTS = { status: 90, lossLimits: 322, depositLimits: 468, history: 170, budget: 233 };

/** What comes sooner needs no sign that it is on its way. */
const PATIENCE_MS = 600;

function useIsLong(isWaiting: boolean): boolean {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setIsLong(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return isLong;
}

interface ProtectionPlaceProps<Data> extends ComponentProps<typeof LoadState<Data>> {
  place: keyof typeof FIRST_HEIGHTS;
  /** The player has unfolded it: the next visit begins without that. */
  isUnfolded?: boolean;
  /** Stands on a card already. */
  isBare?: boolean;
}

/** One of the player's protections, or the place that is kept for it. */
export function ProtectionPlace<Data>({
  place,
  isUnfolded,
  isBare = false,
  ...content
}: ProtectionPlaceProps<Data>) {
  const { data, failure, isRefreshing } = content.of;
  const isWaiting = data === null && failure === null;
  const isLong = useIsLong(isWaiting);
  return (
    <KeptPlace
      name={`protection-${place}`}
      firstHeight={FIRST_HEIGHTS[place]}
      isFilled={data !== null}
      isUnfolded={isUnfolded}
      style={data === null && !isBare && [styles.place, (isWaiting || isRefreshing) && styles.card]}
    >
      {(!isWaiting || isLong) && <LoadState {...content} isLow />}
    </KeptPlace>
  );
}

const styles = StyleSheet.create({
  place: { justifyContent: 'center' },
  card: { borderRadius: 16, borderWidth: 1, borderColor: dark.border, backgroundColor: dark.card },
});
