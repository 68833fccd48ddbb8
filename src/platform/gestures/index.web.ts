// In a browser, the gesture library loads with the screens that use it, so that the first screen loads quickly.
export { View as GestureRoot } from 'react-native';
