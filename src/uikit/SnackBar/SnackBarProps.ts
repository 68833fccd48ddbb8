import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { IntlValuesMap } from '../Text/IntlValuesMap';

export interface SnackBarProps {
  title?: string;
  titleIntlId?: MessageId;
  titleIntlValues?: IntlValuesMap;
  message?: string;
  messageIntlId?: MessageId;
  messageIntlValues?: IntlValuesMap;
  /** A small picture at the left, drawn in one colour. */
  image?: ImageSourcePropType;
  visible?: boolean;
  /** Places the box. */
  style?: StyleProp<ViewStyle>;
  buttonText?: string;
  buttonTextIntlId?: MessageId;
  buttonTextIntlValues?: IntlValuesMap;
  onButtonPress?(): void;
  /** A second button puts both below the text. */
  secondaryButtonText?: string;
  secondaryButtonTextIntlId?: MessageId;
  secondaryButtonTextIntlValues?: IntlValuesMap;
  onSecondaryButtonPress?(): void;
}
