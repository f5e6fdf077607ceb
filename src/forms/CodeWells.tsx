import { useId, type ComponentPropsWithRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldError } from '../theme/fields/FieldError';
import { useFieldFocus } from '../theme/fields/useFieldFocus';
import { IvoryTile } from '../theme/IvoryTile';
import { Text, TextInput } from '../theme/Text';
import { colors, dark, ivory, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { CODE_LENGTH } from './codeLength';

interface CodeWellsProps extends Omit<ComponentPropsWithRef<typeof TextInput>, 'style' | 'value'> {
  label: string;
  value: string;
  error?: string;
  /** Each digit shows as one pip. */
  secret?: boolean;
  /** Those on a page are higher than those in a dialog. */
  onPage?: boolean;
}

/** Six wells for a code or a PIN; each digit is a tile that is laid into its own. One field lies over all of them. */
export function CodeWells({
  label,
  value,
  error,
  secret = false,
  onPage = false,
  onFocus,
  onBlur,
  ...input
}: CodeWellsProps) {
  const errorId = useId();
  const [isFocused, focusHandlers] = useFieldFocus({ onFocus, onBlur });
  return (
    <View>
      <Text aria-hidden style={[styles.label, onPage && styles.pageLabel]}>
        {label}
      </Text>
      <View style={[styles.row, onPage && styles.pageRow]}>
        {Array.from({ length: CODE_LENGTH }, (_, index) => {
          const digit = value[index];
          const isNext = isFocused && index === Math.min(value.length, CODE_LENGTH - 1);
          return (
            <View
              key={index}
              aria-hidden
              style={[styles.well, digit && styles.filled, isNext && styles.next, error && styles.failed]}
            >
              {digit ? (
                <IvoryTile style={styles.tile}>
                  {secret ? <View style={styles.pip} /> : <Text style={styles.digit}>{digit}</Text>}
                </IvoryTile>
              ) : (
                <View style={styles.empty} />
              )}
            </View>
          );
        })}
        <TextInput
          keyboardType="number-pad"
          inputMode="numeric"
          autoCorrect={false}
          autoComplete={secret ? 'off' : 'one-time-code'}
          {...input}
          accessibilityLabel={label}
          aria-invalid={Boolean(error)}
          aria-describedby={errorId}
          value={value}
          maxLength={CODE_LENGTH}
          secureTextEntry={secret}
          caretHidden
          {...focusHandlers}
          style={styles.input}
        />
      </View>
      <FieldError id={errorId} text={error} style={styles.error} />
    </View>
  );
}

const styles = StyleSheet.create({
  label: { color: dark.textSecond, ...typeset.small, fontWeight: '600', marginBottom: 5 },
  pageLabel: { ...typeset.row, marginBottom: 7 },
  row: { flexDirection: 'row', gap: 7, height: 52 },
  pageRow: { height: 60 },
  well: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 3,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: '#0B160F',
  },
  filled: { borderColor: dark.greenBright },
  next: { borderColor: colors.primary, borderWidth: 2, padding: 2 },
  failed: { borderColor: colors.error },
  tile: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 2,
    borderRadius: 7,
  },
  pip: { width: 13, height: 13, borderRadius: 7, backgroundColor: ivory.ink },
  digit: { color: ivory.ink, ...typeset.page },
  empty: { width: 7, height: 7, borderRadius: 4, backgroundColor: '#8FA598' },
  input: {
    ...StyleSheet.absoluteFill,
    padding: 0,
    color: 'transparent',
    // The wells show where the next digit goes.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  error: { ...typeset.small, marginTop: 5 },
});
