import { useEffect, useId, useRef, type RefObject } from 'react';
import { StyleSheet, View, type TextInput as PlatformTextInput } from 'react-native';
import { FieldError } from '../../theme/fields/FieldError';
import { typeset } from '../../theme/typeset';
import { CodeCell } from './CodeCell';
import { OTP_CELL_COUNT } from './codeCellRules';
import { subscribePaste } from './subscribePaste';

interface CodeCellsProps {
  cells: readonly string[];
  inputs: RefObject<(PlatformTextInput | null)[]>;
  onType: (index: number, text: string) => void;
  onBackspace: (index: number) => void;
  /** The keyboard's "go". */
  onSubmit: () => void;
  error: string;
  /** The device may offer the code from the message that brought it. */
  comesBySms?: boolean;
}

/** Six wells; each digit is a tile that is laid into its own. */
export function CodeCells({
  cells,
  inputs,
  onType,
  onBackspace,
  onSubmit,
  error,
  comesBySms = false,
}: CodeCellsProps) {
  const errorId = useId();
  const row = useRef<View>(null);
  useEffect(
    () => subscribePaste(row.current, (input, text) => onType(inputs.current.indexOf(input), text)),
    [inputs, onType],
  );

  return (
    <View>
      <View ref={row} style={styles.row}>
        {cells.map((digit, index) => (
          <CodeCell
            key={index}
            ref={(input) => {
              inputs.current[index] = input;
            }}
            value={digit}
            failed={error !== ''}
            aria-describedby={errorId}
            accessibilityLabel={`Dígito ${index + 1} de ${OTP_CELL_COUNT}`}
            autoComplete={comesBySms && index === 0 ? 'one-time-code' : 'off'}
            autoFocus={index === 0}
            onChangeText={(text) => onType(index, text)}
            onKeyPress={({ nativeEvent }) => {
              if (nativeEvent.key === 'Backspace') onBackspace(index);
            }}
            onSubmitEditing={onSubmit}
          />
        ))}
      </View>
      <View style={styles.errorPlace}>
        <FieldError id={errorId} text={error} style={styles.error} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  // One line of it has room above the next control, so that nothing jumps.
  errorPlace: { minHeight: 20, marginBottom: -12, paddingTop: 5 },
  error: typeset.small,
});
