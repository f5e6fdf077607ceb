import { useId, useState, type ComponentPropsWithRef, type RefObject } from 'react';
import type { TextInput as PlatformTextInput } from 'react-native';
import { IconEye, IconEyeOff } from '../icons';
import { MAX_TEXT_GROWTH, TextInput } from '../Text';
import { colors } from '../tokens';
import { FieldFrame, type FieldFrameProps } from './FieldFrame';
import { FIELD_ICON_COLOR, FIELD_PLACEHOLDER_COLOR } from './fieldLook';
import { RevealButton } from './RevealButton';
import { typedTextStyle } from './typedTextStyle';
import { useFieldFocus } from './useFieldFocus';
import { usePlaceholderSize } from './usePlaceholderSize';

type FormFieldProps = Omit<ComponentPropsWithRef<typeof TextInput>, 'style' | 'children' | 'value'> &
  Pick<FieldFrameProps, 'icon' | 'label' | 'error' | 'end' | 'style'> & {
    value: string;
    /** Where two secret fields show and hide their texts together; else each does so by itself. */
    revealed?: boolean;
    onReveal?: (revealed: boolean) => void;
    /** Where the keyboard's "next" leads. */
    next?: RefObject<PlatformTextInput | null>;
  };

/** The keyboard stays open on the way. */
const toNextField = (next: RefObject<PlatformTextInput | null>) =>
  ({
    returnKeyType: 'next',
    submitBehavior: 'submit',
    onSubmitEditing: () => next.current?.focus(),
  }) as const;

/** The text field of the sign-in screens. A secret one hides its text behind an eye. */
export function FormField({
  icon,
  label,
  error,
  end,
  style,
  value,
  placeholder = '',
  secureTextEntry = false,
  editable = true,
  revealed: revealedOutside,
  onReveal,
  next,
  onFocus,
  onBlur,
  ...input
}: FormFieldProps) {
  const errorId = useId();
  const [focused, focusHandlers] = useFieldFocus({ onFocus, onBlur });
  const [revealedHere, setRevealedHere] = useState(false);
  const revealed = revealedOutside ?? revealedHere;
  const { fontSize, growth } = usePlaceholderSize(placeholder);
  const isEmpty = value === '';

  return (
    <FieldFrame
      icon={icon}
      label={label}
      error={error}
      errorId={errorId}
      focused={focused}
      disabled={!editable}
      style={style}
      end={
        secureTextEntry ? (
          <RevealButton
            revealed={revealed}
            onReveal={onReveal ?? setRevealedHere}
            icon={revealed ? IconEye : IconEyeOff}
            color={FIELD_ICON_COLOR}
          />
        ) : (
          end
        )
      }
    >
      <TextInput
        accessibilityLabel={label || placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        cursorColor={colors.primaryLight}
        {...(next && toNextField(next))}
        {...input}
        value={value}
        placeholder={placeholder}
        placeholderTextColor={FIELD_PLACEHOLDER_COLOR}
        secureTextEntry={secureTextEntry && !revealed}
        editable={editable}
        aria-invalid={!!error}
        aria-describedby={errorId}
        {...focusHandlers}
        maxFontSizeMultiplier={isEmpty ? growth : MAX_TEXT_GROWTH}
        style={[typedTextStyle, isEmpty && { fontSize }]}
      />
    </FieldFrame>
  );
}
