import { useEffect, useState, type ComponentPropsWithRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { animateTo } from '../../theme/motion/animateTo';
import { Text, TextInput } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { OTP_CELL_COUNT } from './codeCellRules';

type CodeCellProps = Omit<ComponentPropsWithRef<typeof TextInput>, 'style' | 'value'> & {
  value: string;
  failed: boolean;
};

const LAY_DOWN_MS = 120;

/** Lies over the text that it shows, so that no selection and no autofill colour is seen. */
function LaidTile({ digit }: { digit: string }) {
  const [height] = useState(() => new Animated.Value(-4));
  useEffect(() => animateTo(height, 0, LAY_DOWN_MS), [height]);
  return (
    <Animated.View aria-hidden style={[styles.place, styles.laid, { transform: [{ translateY: height }] }]}>
      <IvoryTile style={styles.tile}>
        <Text style={styles.digit}>{digit}</Text>
      </IvoryTile>
    </Animated.View>
  );
}

export function CodeCell({ value, failed, ...input }: CodeCellProps) {
  const [focused, setFocused] = useState(false);
  const isFilled = value !== '';
  return (
    <View style={styles.well}>
      <TextInput
        {...input}
        value={value}
        aria-invalid={failed}
        autoCorrect={false}
        keyboardType="number-pad"
        inputMode="numeric"
        // As many as the code has: it may be pasted into any cell.
        maxLength={OTP_CELL_COUNT}
        selectTextOnFocus
        returnKeyType="go"
        // A browser knows no `submitBehavior`, and would take the focus away.
        blurOnSubmit={false}
        cursorColor={colors.primary}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[styles.place, styles.input]}
      />
      {isFilled && <LaidTile key={value} digit={value} />}
      <View
        style={[styles.rim, isFilled && styles.filled, focused && styles.focused, failed && styles.failed]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  well: { flex: 1, height: 60, borderRadius: radius.md, backgroundColor: '#0B160F' },
  // Apart from the well, so that nothing in it moves when the rim grows.
  rim: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
    pointerEvents: 'none',
  },
  filled: { borderColor: dark.greenBright },
  focused: { borderWidth: 2, borderColor: colors.primary },
  failed: { borderColor: colors.error },
  place: { position: 'absolute', top: 4, left: 4, right: 4, bottom: 4 },
  input: {
    padding: 0,
    // A browser draws the caret in this colour.
    color: colors.primary,
    fontSize: 24,
    textAlign: 'center',
    // The well shows the focus; only a solid outline heeds its width in browsers.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  laid: { pointerEvents: 'none' },
  tile: { flex: 1, marginBottom: 2, borderRadius: 7, alignItems: 'center', justifyContent: 'center' },
  digit: { color: ivory.ink, ...typeset.page },
});
