/** The navigator that holds all screens. */
export { createNativeStackNavigator as createScreenStack } from '@react-navigation/native-stack';
