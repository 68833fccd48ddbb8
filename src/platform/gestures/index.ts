// Android's gestures have to be set up before the first screen.
import 'react-native-gesture-handler';
