// In a browser, gestures come with the screens that use them, so that the first screen loads quickly.
export { View as GestureRoot } from 'react-native';
