import { ActivityBar } from '../ActivityBar/ActivityBar';
import { Button } from '../Button/Button';
import { CheckBox } from '../CheckBox/CheckBox';
import { Dialog } from '../Dialog/Dialog';
import { Icon } from '../Icon/Icon';
import { Image } from '../Image/Image';
import { MessageDialog } from '../MessageDialog/MessageDialog';
import { PlainTextInput } from '../PlainTextInput/PlainTextInput';
import { RadioButton } from '../RadioButton/RadioButton';
import { SearchInput } from '../SearchInput/SearchInput';
import { SnackBar } from '../SnackBar/SnackBar';
import { Spinner } from '../Spinner/Spinner';
import { Text } from '../Text/Text';
import { TextInput } from '../TextInput/TextInput';
import { Toggle } from '../Toggle/Toggle';
import { builtins } from './builtins';
import { extendWithMethods } from './extendWithMethods';
import { typedFactory } from './typedFactory';

/**
 * Gives a component a preset style: `typed(View)({ width: '100%' })` or `typed.View({ width: '100%' })`.
 * Components of the kit replace those of React Native that have the same name.
 */
export const typed = extendWithMethods(typedFactory, {
  ...builtins,
  // This is the activity bar, not the component named `AnimatedImage`.
  AnimatedImage: typedFactory(ActivityBar),
  Button: typedFactory(Button),
  CheckBox: typedFactory(CheckBox),
  Dialog: typedFactory(Dialog),
  Icon: typedFactory(Icon),
  Image: typedFactory(Image),
  MessageDialog: typedFactory(MessageDialog),
  PlainTextInput: typedFactory(PlainTextInput),
  RadioButton: typedFactory(RadioButton),
  SearchInput: typedFactory(SearchInput),
  SnackBar: typedFactory(SnackBar),
  Spinner: typedFactory(Spinner),
  Text: typedFactory(Text),
  TextInput: typedFactory(TextInput),
  Toggle: typedFactory(Toggle),
});
