import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FeltBand } from '../../theme/FeltBand';
import { Icon } from '../../theme/icons';
import { animateTo } from '../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { sfx } from '../../theme/sound/sfx';
import { dark, ivory } from '../../theme/tokens';
import type { KycStatus } from '../kycStatus';
import { wayPlaces, type WayPlace, type WayState } from './wayPlaces';
import { WAY_ICONS, WayTile, type LaidState } from './WayTile';

const FALL_PX = 8;
const FALL_MS = 140;

interface LaidTileProps {
  place: WayPlace;
  state: LaidState;
  /** The player has just seen its place empty. */
  isNew: boolean;
}

function LaidTile({ place, state, isNew }: LaidTileProps) {
  const [height] = useState(() => new Animated.Value(isNew && !prefersReducedMotionSync() ? -FALL_PX : 0));
  useEffect(() => {
    if (!isNew) return;
    sfx.tilePlace();
    return animateTo(height, 0, FALL_MS);
  }, [isNew, height]);
  return (
    <Animated.View style={{ transform: [{ translateY: height }] }}>
      <WayTile place={place} state={state} />
    </Animated.View>
  );
}

function Place({ place, state }: { place: WayPlace; state: WayState }) {
  const isEmpty = state === 'now' || state === 'later';
  const [wasEmpty] = useState(isEmpty);
  if (!isEmpty) return <LaidTile place={place} state={state} isNew={wasEmpty} />;
  const isNow = state === 'now';
  return (
    <View style={[styles.place, isNow && styles.now]}>
      {isNow && <View style={styles.pointer} />}
      <Icon icon={WAY_ICONS[place]} size={21} color={isNow ? ivory.link : 'rgba(220,230,221,0.75)'} />
    </View>
  );
}

/** The way to a known player as places on the felt. The words below it say the same. */
export const KycWay = ({ status }: { status: KycStatus }) => (
  <FeltBand style={styles.felt} aria-hidden importantForAccessibility="no-hide-descendants">
    {wayPlaces(status).map(({ place, state }) => (
      <Place key={place} place={place} state={state} />
    ))}
  </FeltBand>
);

const styles = StyleSheet.create({
  // To the sides of the card that it is the head of.
  felt: { gap: 7, height: 78, marginTop: -16, marginHorizontal: -16, marginBottom: 16 },
  place: {
    width: 86,
    height: 43,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.5)',
  },
  now: { borderColor: dark.greenBright, backgroundColor: 'rgba(34,197,94,0.1)' },
  pointer: {
    position: 'absolute',
    top: -15,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderTopWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: dark.gold,
  },
});
