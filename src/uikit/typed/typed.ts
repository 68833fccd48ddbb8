import { ActivityBar } from '../ActivityBar/ActivityBar';
import { Button } from '../Button/Button';
import { Icon } from '../Icon/Icon';
import { Image } from '../Image/Image';
import { Spinner } from '../Spinner/Spinner';
import { Text } from '../Text/Text';
import { builtins } from './builtins';
import { extendWithMethods } from './extendWithMethods';
import { typedFactory } from './typedFactory';

/**
 * Gives a component a preset style: `typed(View)({ width: '100%' })` or `typed.View({ width: '100%' })`.
 * The kit's components take the place of the toolkit's where both have one of a name.
 */
export const typed = extendWithMethods(typedFactory, {
  ...builtins,
  AnimatedImage: typedFactory(ActivityBar),
  Button: typedFactory(Button),
  Icon: typedFactory(Icon),
  Image: typedFactory(Image),
  Spinner: typedFactory(Spinner),
  Text: typedFactory(Text),
});
