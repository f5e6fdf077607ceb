import { useState, type ReactNode } from 'react';
import {
  Animated,
  ScrollView,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { dark } from '../../theme/tokens';
import type { Reading } from './useReadToEnd';

const FOLLOW_MS = 80;

/** A text with a bar beside it that shows how much has been read. */
export function ReadScroll({ reading, children }: { reading: Reading; children: ReactNode }) {
  const { progress, isMoreBelow, followers } = reading;
  const [share] = useState(() => new Animated.Value(0));
  const isLong = progress !== 'fits';

  const follow = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    followers.onScroll(event);
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
    const way = contentSize.height - layoutMeasurement.height;
    const toValue = way > 0 ? Math.min(1, Math.max(0, contentOffset.y / way)) : 1;
    Animated.timing(share, { toValue, duration: FOLLOW_MS, useNativeDriver: false }).start();
  };

  return (
    <>
      <ScrollView
        {...followers}
        scrollEventThrottle={16}
        onScroll={follow}
        showsVerticalScrollIndicator={false}
        alwaysBounceVertical={false}
        style={styles.scroll}
        contentContainerStyle={[styles.content, isLong && styles.besideBar]}
      >
        {children}
      </ScrollView>
      {isMoreBelow && <Gradient colors={[`${dark.card}00`, dark.card]} style={styles.fade} />}
      {isLong && (
        <View style={styles.track}>
          <Animated.View
            style={[
              styles.thumb,
              {
                top: share.interpolate({ inputRange: [0, 1], outputRange: ['0%', '90%'] }),
                height: share.interpolate({ inputRange: [0, 1], outputRange: ['10%', '100%'] }),
              },
            ]}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { padding: 20 },
  besideBar: { paddingRight: 28 },
  fade: { position: 'absolute', left: 0, right: 18, bottom: 0, height: 56, pointerEvents: 'none' },
  track: {
    position: 'absolute',
    top: 20,
    bottom: 20,
    right: 10,
    width: 4,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.12)',
    pointerEvents: 'none',
  },
  thumb: { position: 'absolute', width: 4, borderRadius: 2, backgroundColor: dark.greenBright },
});
