// Android's gestures have to be set up before the first screen. What answers to them stands below a root view.
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
