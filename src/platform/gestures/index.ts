// On Android, components that use gestures need this root view above them.
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
