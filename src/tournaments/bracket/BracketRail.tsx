/*
 * Draws the rounds as a row of tabs that scrolls sideways when they do not fit. Every round is
 * drawn once in its tab, and once more in ink on a tile that lies over the chosen one. The parent
 * owns the choice: a press reports the number, and the new `shown` comes back as a prop, moves the
 * tile and scrolls the rail. The two measured widths are the only state here, and they serve that
 * scrolling.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SlidingTile } from '../../theme/fields/SlidingTile';
import { ivoryFace } from '../../theme/IvoryTile';
import { sfx } from '../../theme/sound/sfx';
import { GrowingTexts, Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { BracketRound } from './bracketRounds';

/**
 * Built once for the module, so the tile gets the same object at every render.
 */
const FACE = { ...ivoryFace, edgeBelow: 2 };

/** What leads on from a round: green as far as the player has come. */
const wayColor = ({ isWon, stage }: BracketRound): string => {
  // The stage is tested before the result, so a round that still runs keeps the neutral colour
  // even if the player has already won his match in it.
  if (stage !== 'over') return 'rgba(255,255,255,0.16)';
  return isWon ? dark.greenBright : '#7C9286';
};

/**
 * Serves both layers, the plain one and the inked one on the tile. In the style lists a later
 * entry beats an earlier one, so the ink has to stay last to cover the colours of stage and
 * result.
 */
const RoundFace = ({ round, isInked = false }: { round: BracketRound; isInked?: boolean }) => {
  const { isWon, name, number, stage } = round;
  // A won round looks won whatever its stage. Otherwise the stage itself is the key of the style,
  // so a new stage needs an entry of the same name in `styles`.
  const look = isWon ? styles.won : styles[stage];
  return (
    <>
      <View style={[styles.circle, look, isInked && (isWon ? styles.inkedWon : styles.inked)]}>
        <Text style={[styles.number, isWon && styles.wonNumber, isInked && styles.inkedNumber]}>
          {number}
        </Text>
      </View>
      <Text
        numberOfLines={2}
        style={[styles.name, stage === 'later' && styles.laterName, isInked && styles.inkedName]}
      >
        {name}
      </Text>
    </>
  );
};

interface BracketRailProps {
  rounds: readonly BracketRound[];
  /** Number of the one whose matches are shown. */
  shown: number;
  /**
   * Gets the number of the round, which counts from 1, and not its index in the list.
   */
  onChoose: (round: number) => void;
}

/** The rounds in their order: how far the tournament and the player have come, and a tab for each that has begun. */
export function BracketRail({ rounds, shown, onChoose }: BracketRailProps) {
  const scroll = useRef<ScrollView>(null);
  // Both widths are 0 until the layout has been measured. The effect below does nothing then, and
  // runs again when the real values arrive.
  const [trayWidth, setTrayWidth] = useState(0);
  const [railWidth, setRailWidth] = useState(0);
  useEffect(() => {
    // The tabs share the width equally, so the middle of tab n lies n - 0.5 tabs from the left.
    // With a rail of 600, six rounds and round 4 shown, that is 600 * 3.5 / 6 = 350.
    const middle = (railWidth * (shown - 0.5)) / rounds.length;
    // Half a tray is taken off to bring the tab to the centre: 350 in a tray of 360 gives an
    // offset of 170. A rail that fits its tray is left alone.
    if (railWidth > trayWidth) scroll.current?.scrollTo({ x: middle - trayWidth / 2, animated: false });
  }, [railWidth, trayWidth, rounds.length, shown]);
  // The line between two circles is drawn in halves, one by each neighbour. Both halves take the
  // colour of the earlier round and so meet without a break. The tile counts from 0, hence `shown
  // - 1`, and is left out while `shown` is 0.
  return (
    <GrowingTexts value={false}>
      <View style={styles.tray} onLayout={({ nativeEvent }) => setTrayWidth(nativeEvent.layout.width)}>
        <ScrollView
          ref={scroll}
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.content}
          onContentSizeChange={setRailWidth}
        >
          <View accessibilityRole="tablist" accessibilityLabel="Rodadas" style={styles.rail}>
            {rounds.map((round, index) => (
              <Pressable
                key={round.number}
                accessibilityRole="tab"
                aria-selected={round.number === shown}
                disabled={round.stage === 'later'}
                style={styles.cell}
                onPress={() => {
                  sfx.buttonClick();
                  onChoose(round.number);
                }}
              >
                {index > 0 && (
                  <View
                    style={[styles.way, styles.wayHere, { backgroundColor: wayColor(rounds[index - 1]) }]}
                  />
                )}
                {index < rounds.length - 1 && (
                  <View style={[styles.way, styles.wayOn, { backgroundColor: wayColor(round) }]} />
                )}
                <RoundFace round={round} />
              </Pressable>
            ))}
            {shown > 0 && (
              <SlidingTile parts={rounds.length} chosen={shown - 1} face={FACE} borderRadius={9}>
                {rounds.map((round) => (
                  <View key={round.number} style={styles.cell}>
                    <RoundFace isInked round={round} />
                  </View>
                ))}
              </SlidingTile>
            )}
          </View>
        </ScrollView>
      </View>
    </GrowingTexts>
  );
}

/**
 * The circle begins at the cell's top padding of 5 and is 20 high, so its middle is at 15, and a
 * line of 2 at `top: 14` runs through it. The margin of 14 is the radius of 10 plus the clearance.
 * Change these together. The minimum cell width makes the rail scroll: six rounds need at least
 * 432.
 */
const styles = StyleSheet.create({
  tray: {
    overflow: 'hidden',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.12)',
    backgroundColor: '#0B160F',
  },
  content: { minWidth: '100%', padding: 3 },
  rail: { flex: 1, flexDirection: 'row' },
  cell: {
    flex: 1,
    minWidth: 72,
    alignItems: 'center',
    paddingTop: 5,
    paddingHorizontal: 4,
    paddingBottom: 8,
  },
  // At the middle of the circles, and 4 px clear of them.
  way: { position: 'absolute', top: 14, height: 2 },
  wayHere: { left: 0, right: '50%', marginRight: 14 },
  wayOn: { left: '50%', right: 0, marginLeft: 14 },
  circle: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 2,
    borderRadius: 10,
  },
  over: { backgroundColor: '#4A5F54' },
  current: { borderWidth: 2, borderColor: dark.greenBright },
  later: { borderWidth: 1.5, borderColor: 'rgba(255,255,255,0.28)' },
  won: { backgroundColor: dark.greenBright },
  inked: { borderWidth: 0, backgroundColor: ivory.ink },
  inkedWon: { backgroundColor: ivory.prize },
  number: { color: dark.text, ...typeset.tiny, fontWeight: '800', textAlign: 'center' },
  wonNumber: { color: dark.greenInk },
  inkedNumber: { color: ivory.face[0] },
  name: { color: dark.textSecond, ...typeset.tiny, fontWeight: '600', textAlign: 'center' },
  laterName: { color: '#9FB0A6' },
  inkedName: { color: ivory.ink, fontWeight: '700' },
});
