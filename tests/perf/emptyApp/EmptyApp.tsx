import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Text } from 'react-native';

const Stack = createNativeStackNavigator();

const OnlyScreen = () => <Text>Pedravox</Text>;

/** The same navigator with one text: what any app of this make costs at least. */
export const EmptyApp = () => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Only" component={OnlyScreen} />
    </Stack.Navigator>
  </NavigationContainer>
);
