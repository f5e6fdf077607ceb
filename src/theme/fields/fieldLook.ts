import type { ViewStyle } from 'react-native';
import { colors } from '../tokens';

export const FIELD_ICON_COLOR = '#8CC79A';
export const FIELD_PLACEHOLDER_COLOR = '#B3CDB3';

/** What a text field changes while it is pointed at, typed in or wrong. A wrong one keeps the fill of the focus. */
export const fieldLook = (state: { hovered: boolean; focused: boolean; failed: boolean }): ViewStyle => ({
  ...(state.hovered &&
    !state.focused &&
    !state.failed && { borderColor: 'rgba(190,243,17,0.55)', backgroundColor: 'rgba(190,243,17,0.06)' }),
  ...(state.focused && { borderColor: colors.primary, backgroundColor: 'rgba(28,187,61,0.05)' }),
  ...(state.failed && { borderColor: colors.error }),
});
