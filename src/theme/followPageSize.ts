import type { TextProps } from 'react-native';

/** The phone itself draws growing texts larger. */
export const followPageSize = ({ style }: TextProps): TextProps['style'] => style;
