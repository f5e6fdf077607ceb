import { View, type ViewProps } from 'react-native';

/** The browser moves it: an animated view would take longer to draw. Like one, it holds its own layers. */
export const MovingView = (props: ViewProps) => <View {...props} collapsable={false} />;
