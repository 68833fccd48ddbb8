import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { TouchableProps } from '@/platform/touchables/contract';
import type { PrimitiveIntlValuesMap } from '@/uikit/Text/FormattedMessage';
import type { TextProps } from '../Text/Text';
import type { FontTypeName } from '../tokens/FontTypes';
import type { IconName } from '../tokens/iconGlyphs';
import type { ButtonAnimationTypeName, ButtonContentStyle, ButtonState, ButtonTypeName } from './ButtonStyles';

export interface ButtonProps extends Omit<TouchableProps, 'children' | 'style'> {
  type?: ButtonTypeName;
  fontType?: FontTypeName;
  fontTypes?: Partial<Record<ButtonState, FontTypeName>>;
  animationType?: ButtonAnimationTypeName;
  iconName?: IconName;
  iconSize?: number;
  intlId?: MessageId;
  intlValues?: PrimitiveIntlValuesMap;
  /** A text is the label; an element is drawn when there is neither label nor icon. */
  children?: ReactNode;
  /** Shows the button as if it were held. */
  pressed?: boolean;
  /** Shows a spinner in place of the label. Presses still arrive. */
  pending?: boolean;
  disabled?: boolean;
  /** Placement of the whole button. */
  style?: StyleProp<ViewStyle>;
  /** Look of the surface and the label, over that of the type. */
  contentStyle?: ButtonContentStyle;
  contentStyles?: Partial<Record<ButtonState, ButtonContentStyle>>;
  textProps?: TextProps;
  /** For buttons inside a container that gestures move. */
  gestureHandlerCompatibleTouchable?: boolean;
}
