import {
  ActivityIndicator,
  Image,
  ImageBackground,
  InputAccessoryView,
  KeyboardAvoidingView,
  RefreshControl,
  ScrollView,
  SectionList,
  Switch,
  Text,
  TextInput,
  TouchableHighlight,
  TouchableOpacity,
  View,
} from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { typedFactory } from './typedFactory';

/** React Native's basic components, ready to be given a preset style. */
export const builtins = {
  ActivityIndicator: typedFactory(ActivityIndicator),
  Image: typedFactory(Image),
  ImageBackground: typedFactory(ImageBackground),
  InputAccessoryView: typedFactory(InputAccessoryView),
  KeyboardAvoidingView: typedFactory(KeyboardAvoidingView),
  RefreshControl: typedFactory(RefreshControl),
  SafeAreaView: typedFactory(SafeAreaView),
  ScrollView: typedFactory(ScrollView),
  SectionList: typedFactory(SectionList),
  Switch: typedFactory(Switch),
  Text: typedFactory(Text),
  TextInput: typedFactory(TextInput),
  TouchableHighlight: typedFactory(TouchableHighlight),
  TouchableOpacity: typedFactory(TouchableOpacity),
  View: typedFactory(View),
};
