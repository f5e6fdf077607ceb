import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../../theme/Gradient';
import { moderateScale } from '../../../theme/scale';
import { radius } from '../../../theme/tokens';
import { useReactionsState } from '../../session/GameTableProvider';
import { TurnGlow } from '../hud/TurnGlow';
import { TurnHalo } from '../hud/TurnHalo';
import { seatColors } from './seatColors';
import { seatGroup, spokenSeat, type ShownSeat } from './shownSeat';

interface SeatCardFrameProps {
  seat: ShownSeat;
  /** "mirrored" is the viewer's own: its avatar is on the right. */
  shape: 'pill' | 'mirrored' | 'column';
  children: ReactNode;
}

const BORDER = 1.5;
const ACROSS = { start: { x: 0, y: 0 }, end: { x: 1, y: 1 } };
const FROM_THE_LEFT = { start: { x: 0, y: 0.5 }, end: { x: 1, y: 0.5 } };

/** The card of a player at a lying table. */
export function SeatCardFrame({ seat, shape, children }: SeatCardFrameProps) {
  const { isTurn, isOpponent } = seat;
  const { border, halo, card } = seatColors(isOpponent);
  const [dark, light] = card;
  const isMirrored = shape === 'mirrored';
  const borderRadius = shape === 'column' ? radius.xl : radius.full;
  // Then the portrait is a button, which nobody would find inside of a picture.
  const isAiming = useReactionsState((reactions) => reactions.isAiming);
  return (
    <View
      accessible={!isAiming}
      accessibilityRole={isAiming ? undefined : 'image'}
      role={seatGroup(seat)}
      accessibilityLabel={spokenSeat(seat)}
      style={styles[shape]}
    >
      {isTurn && <TurnGlow isOpponent={isOpponent} borderRadius={borderRadius} />}
      <Gradient
        colors={isMirrored ? [light, dark] : card}
        {...(isMirrored ? FROM_THE_LEFT : ACROSS)}
        style={[StyleSheet.absoluteFill, { borderRadius }]}
      />
      <View style={[StyleSheet.absoluteFill, { borderRadius, borderColor: border, borderWidth: BORDER }]} />
      <TurnHalo active={isTurn} borderRadius={borderRadius} borderColor={halo} borderWidth={BORDER} />
      {children}
    </View>
  );
}

const pill = { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 } as const;

const styles = StyleSheet.create({
  pill: { ...pill, paddingLeft: 6.5, paddingRight: 15.5 },
  mirrored: { ...pill, paddingLeft: 15.5, paddingRight: 6.5 },
  column: { alignItems: 'center', gap: 2, width: moderateScale(92), padding: 6 },
});
