import { useEffect, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { toast, type ToastEntry, type ToastType } from '../../store/toast.store';
import { EdgePressable } from '../EdgePressable';
import { IconAlert, IconCheck, IconInfo, IconX } from '../icons';
import { READ_ALOUD } from '../LiveText';
import { useNativeDriver } from '../motion/animateTo';
import { sfx } from '../sound/sfx';
import { Text } from '../Text';
import { colors, fonts, radius, spacing } from '../tokens';
import { startsToastSwipe, toastSwipeTarget } from './toastSwipe';

const LOOKS: Record<ToastType, { background: string; accent: string; Icon: typeof IconX }> = {
  error: { background: '#2d0a0a', accent: colors.error, Icon: IconX },
  success: { background: '#0a2d0a', accent: colors.success, Icon: IconCheck },
  warning: { background: '#2d1f0a', accent: colors.warning, Icon: IconAlert },
  info: { background: '#0a1a2d', accent: colors.info, Icon: IconInfo },
};

function slide(value: Animated.Value, toValue: number, duration: number) {
  return Animated.timing(value, { toValue, duration, useNativeDriver });
}

/** Coming, closing and being swiped away; a toast whose time is up just goes. */
function createToastMotion(id: string, isThere: boolean) {
  const opacity = new Animated.Value(isThere ? 1 : 0);
  const translateX = new Animated.Value(0);
  const translateY = new Animated.Value(isThere ? 0 : -12);
  const dismiss = () => toast.dismiss(id);
  const settle = () => Animated.spring(translateX, { toValue: 0, bounciness: 6, useNativeDriver }).start();

  const swipe = PanResponder.create({
    onMoveShouldSetPanResponder: (_, drag) => startsToastSwipe(drag),
    onPanResponderMove: (_, { dx }) => translateX.setValue(dx),
    onPanResponderRelease: (_, drag) => {
      const target = toastSwipeTarget(drag);
      if (target === 0) settle();
      else Animated.parallel([slide(translateX, target, 180), slide(opacity, 0, 180)]).start(dismiss);
    },
    onPanResponderTerminate: settle,
  });

  return {
    style: { opacity, transform: [{ translateX }, { translateY }] },
    panHandlers: swipe.panHandlers,
    enter: () => Animated.parallel([slide(opacity, 1, 200), slide(translateY, 0, 200)]).start(),
    close: () => Animated.parallel([slide(opacity, 0, 150), slide(translateY, -8, 150)]).start(dismiss),
  };
}

/** A toast that moves to another layer comes neither in nor to word again. */
const announced = new WeakSet<ToastEntry>();

export function ToastRow({ entry }: { entry: ToastEntry }) {
  const { id, message, type, saidAt } = entry;
  const [moved] = useState(() => (announced.has(entry) ? entry : null));
  const [motion] = useState(() => createToastMotion(id, moved !== null));
  const isNews = entry !== moved;
  const { background, accent, Icon } = LOOKS[type];
  useEffect(() => motion.enter(), [motion]);
  useEffect(() => void announced.add(entry), [entry]);

  const close = () => {
    sfx.buttonClick();
    motion.close();
  };

  return (
    <Animated.View
      {...motion.panHandlers}
      style={[styles.row, { backgroundColor: background, borderColor: accent }, motion.style]}
    >
      <View style={[styles.badge, { backgroundColor: `${accent}33` }]}>
        <Icon size={14} color={accent} accessibilityLabel={type} />
      </View>
      <Text
        // The same words once more are read aloud once more.
        key={saidAt}
        {...(isNews && READ_ALOUD)}
        // A narrow phone with large letters needs as many to say it all.
        numberOfLines={5}
        style={styles.message}
      >
        {message}
      </Text>
      <EdgePressable accessibilityLabel="Fechar" hitSlop={12} onPress={close}>
        <IconX size={20} color={accent} />
      </EdgePressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    width: '100%',
    maxWidth: 460,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingVertical: spacing.sm + 2,
    paddingHorizontal: spacing.md,
    borderRadius: radius.lg,
    borderWidth: 1,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.4,
    shadowRadius: 8,
    elevation: 10,
  },
  badge: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  message: { flex: 1, color: colors.textPrimary, fontSize: fonts.sizes.sm, lineHeight: 18 },
});
