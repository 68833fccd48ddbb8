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
import { breakLongWords, FormattedMessage, type IntlValuesMap } from './FormattedMessage';

export interface TextProps extends NativeTextProps {
  type?: FontTypeName;
  color?: string;
  /** The message to show in the app's language, in place of the children. */
  intlId?: MessageId;
  intlValues?: IntlValuesMap;
  /** Lets an animation wrapper drive the style. */
  animated?: boolean;
  /** Leaves colour and face to the text around this one. */
  noDefaults?: boolean;
  ref?: Ref<NativeText>;
}

const typeStyles: { [Name in FontTypeName]?: TextStyle } = {};

/** Made once: a browser then draws a text by classes, instead of setting a dozen properties on each. */
const getTypeStyle = (type: FontTypeName) => {
  typeStyles[type] ??= StyleSheet.create({ style: FontTypes[type] }).style;
  return typeStyles[type];
};

const { defaultStyle } = StyleSheet.create({ defaultStyle: DefaultTextStyle });

/** The one text of the app: a named style, and either a message or the children. */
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
      {intlId ? <FormattedMessage id={intlId} values={intlValues} /> : breakLongWords(children)}
    </Component>
  );
});
