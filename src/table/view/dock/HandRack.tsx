import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AnchoredHandStrip } from '../hand/AnchoredHandStrip';
import { handStripOverflows } from '../hand/handStrip';
import { PageButton } from './PageButton';
import type { ShownHand } from './useShownHands';

const PAGE_PX = 160;
/** For the tiles that stand higher than the others. */
const RACK_MARGIN = 24;

interface HandRackProps {
  hand: ShownHand;
  isDealt?: boolean;
}

/** The hand at a lying table: one row, which scrolls when it is long. */
export function HandRack({ hand, isDealt }: HandRackProps) {
  const strip = useRef<ScrollView>(null);
  const [viewportWidth, setViewportWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const [offset, setOffset] = useState(0);
  const overflows = handStripOverflows(contentWidth, viewportWidth);
  const hasMore = handStripOverflows(contentWidth - offset, viewportWidth);
  const scrollTo = (x: number) => strip.current?.scrollTo({ x: Math.max(0, x) });

  return (
    <View
      style={[styles.rack, { height: hand.grid.long + RACK_MARGIN }, hand.tiles.length === 0 && styles.empty]}
    >
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.x)}
        onLayout={({ nativeEvent }) => setViewportWidth(nativeEvent.layout.width)}
        onContentSizeChange={(width) => {
          // A drawn tile comes last.
          if (contentWidth > 0 && width > contentWidth) strip.current?.scrollToEnd();
          setContentWidth(width);
        }}
        contentContainerStyle={styles.tiles}
      >
        <AnchoredHandStrip hand={hand} strip={overflows ? strip : undefined} isDealt={isDealt} />
      </ScrollView>
      {overflows && offset > 0 && <PageButton way="back" onPress={() => scrollTo(offset - PAGE_PX)} />}
      {hasMore && <PageButton way="on" onPress={() => scrollTo(offset + PAGE_PX)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  rack: {
    flexShrink: 1,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
  // What stands beside it keeps its place.
  empty: { opacity: 0 },
  tiles: { alignItems: 'flex-end', paddingHorizontal: 12, paddingBottom: 6 },
});
