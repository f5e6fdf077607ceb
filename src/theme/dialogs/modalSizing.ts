import { StyleSheet, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { isDesktopWeb, isTablet } from '../scale';
import { radius } from '../tokens';

export const MODAL_MAX_WIDTH_NORMAL = 680;
export const MODAL_MAX_WIDTH_LARGE = 820;

type ModalSize = 'normal' | 'large';

const widthByDevice = (): DimensionValue => {
  if (isDesktopWeb) return '92%';
  return isTablet ? '86%' : '94%';
};

export const modalViewportWidthPercent = widthByDevice();

export const modalMaxWidth = (size: ModalSize = 'normal'): number =>
  size === 'large' ? MODAL_MAX_WIDTH_LARGE : MODAL_MAX_WIDTH_NORMAL;

export const modalCardStyle = (size: ModalSize = 'normal', extra?: StyleProp<ViewStyle>): ViewStyle =>
  StyleSheet.flatten([
    {
      width: modalViewportWidthPercent,
      maxWidth: modalMaxWidth(size),
      maxHeight: '92%',
      alignSelf: 'center',
      borderRadius: radius.lg,
      overflow: 'hidden',
    },
    extra,
  ]);
