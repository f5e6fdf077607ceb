import { useEffect, useState, type ComponentProps } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import { getItem, setItem } from '../../platform/storage';
import { LoadState } from '../../theme/LoadState';
import { dark } from '../../theme/tokens';
import { asFinite, asRecord } from '../../utils/readFields';

const KEY = '@pedravox_protection_heights';

/** As each was drawn the last time on this device; the first time, as on most phones. */
const heights = { status: 90, lossLimits: 322, depositLimits: 468, history: 170, budget: 233 };

type Place = keyof typeof heights;

getItem(KEY)
  .then((stored) => {
    const known = asRecord(JSON.parse(stored ?? 'null'));
    for (const place of Object.keys(heights) as Place[])
      heights[place] = asFinite(known[place]) ?? heights[place];
  })
  .catch(() => undefined);

function keepHeight(place: Place, height: number): void {
  if (heights[place] === height) return;
  heights[place] = height;
  setItem(KEY, JSON.stringify(heights)).catch(() => undefined);
}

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

interface KeptPlaceProps<Data> extends ComponentProps<typeof LoadState<Data>> {
  place: Place;
  /** The player has unfolded it: the next visit begins without that. */
  isUnfolded?: boolean;
  /** Stands on a card already. */
  isBare?: boolean;
}

/** What is still to come takes as much room as the last time, so that nothing below it moves under a finger. */
export function KeptPlace<Data>({
  place,
  isUnfolded = false,
  isBare = false,
  ...content
}: KeptPlaceProps<Data>) {
  const { data, failure, isRefreshing } = content.of;
  const isWaiting = data === null && failure === null;
  const isLong = useIsLong(isWaiting);
  const keep = ({ nativeEvent }: LayoutChangeEvent) => {
    if (data !== null && !isUnfolded) keepHeight(place, nativeEvent.layout.height);
  };
  return (
    <View
      style={
        data === null && [
          !isBare && styles.place,
          (isWaiting || isRefreshing) && !isBare && styles.card,
          { minHeight: heights[place] },
        ]
      }
      onLayout={keep}
    >
      {(!isWaiting || isLong) && <LoadState {...content} isLow />}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { justifyContent: 'center' },
  card: { borderRadius: 16, borderWidth: 1, borderColor: dark.border, backgroundColor: dark.card },
});
