import { memo, type Ref } from 'react';
import {
  Animated,
  Text as NativeText,
  type TextProps as NativeTextProps,
  StyleSheet,
  type TextStyle,
} from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { type FontTypeName, FontTypes } from '../tokens/FontTypes';
import { DefaultTextStyle, getTextSelectionColor, useDefaultTextProps } from './defaultConfiguration';
import { FormattedMessage, type IntlValuesMap, placeBreaks } from './FormattedMessage';

export interface TextProps extends NativeTextProps {
  type?: FontTypeName;
  color?: string;
  /** The message to show instead of the children. */
  intlId?: MessageId;
  intlValues?: IntlValuesMap;
  /** For texts whose style is animated, for instance by `AnimationInjector`. */
  animated?: boolean;
  /** Inherits colour and font from the text around this one. */
  noDefaults?: boolean;
  ref?: Ref<NativeText>;
}

const typeStyles: { [Name in FontTypeName]?: TextStyle } = {};

/** Created once for each type, so that browsers can use CSS classes instead of a dozen inline properties for each text. */
const getTypeStyle = (type: FontTypeName) => {
  typeStyles[type] ??= StyleSheet.create({ style: FontTypes[type] }).style;
  return typeStyles[type];
};

const { defaultStyle } = StyleSheet.create({ defaultStyle: DefaultTextStyle });

/** Use this for all texts of the app. It has a named style, and shows a message or its children. */
export const Text = memo(function Text(props: TextProps) {
  const { type, color, intlId, intlValues, animated, noDefaults, style, children, ...rest } = props;
  const defaults = useDefaultTextProps();
  const Component = animated ? Animated.Text : NativeText;
  const isHeading = type?.startsWith('Heading') && !rest.accessibilityRole;
  return (
    <Component
      {...defaults}
      {...(isHeading && { role: 'heading' })}
      {...rest}
      numberOfLines={rest.numberOfLines || (rest.ellipsizeMode && 1)}
      selectionColor={getTextSelectionColor()}
      style={[!noDefaults && defaultStyle, type && getTypeStyle(type), color !== undefined && { color }, style]}
      suppressHighlighting
    >
      {intlId ? <FormattedMessage id={intlId} values={intlValues} /> : placeBreaks(children)}
    </Component>
  );
});
