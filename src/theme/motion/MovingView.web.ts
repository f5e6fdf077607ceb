/** The browser moves it. An animated view would also take longer to draw. */
export { View as MovingView } from 'react-native';
