import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../../theme/EdgePressable';
import { IconChevronLeft, IconChevronRight } from '../../../theme/icons';

interface PageButtonProps {
  way: 'back' | 'on';
  onPress: () => void;
}

/** On the edge of a rack that holds more tiles than it shows. */
export function PageButton({ way, onPress }: PageButtonProps) {
  const isBack = way === 'back';
  const Chevron = isBack ? IconChevronLeft : IconChevronRight;
  return (
    <EdgePressable
      accessibilityLabel={isBack ? 'Ver peças anteriores' : 'Ver próximas peças'}
      clicks
      onPress={onPress}
      style={[styles.target, isBack ? { left: -12 } : { right: -12 }]}
    >
      <View style={styles.button}>
        <Chevron size={18} />
      </View>
    </EdgePressable>
  );
}

const styles = StyleSheet.create({
  target: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.22)',
    backgroundColor: '#0C1812',
  },
});
