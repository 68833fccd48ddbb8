/*
 * Draws what stands inside a button: a spinner, an icon with or without a label, or the caller's
 * element. The styles of the current state reach the texts in one of two ways. In buttons that
 * aren't animated they are set directly on the icon and label; in animated ones they are left out,
 * and the wrapper supplies them for all states so that it can fade between them. Every text is
 * drawn with `noDefaults`, because the given `textProps` already contain the defaults.
 */
import { isValidElement, memo, type ReactNode, useMemo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, useWindowDimensions } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { PrimitiveIntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import { Icon } from '../Icon/Icon';
import { Spinner } from '../Spinner/Spinner';
import { Text, type TextProps } from '../Text/Text';
import type { IconName } from '../tokens/iconGlyphs';
import {
  type ButtonAnimationTypeName,
  ButtonInstantTransitions,
  type ButtonState,
  type LabelStyles,
} from './ButtonStyles';

interface ButtonContentIconProps {
  isAnimated: boolean;
  name: IconName;
  size: number;
  color: TextStyle['color'];
  style?: StyleProp<TextStyle>;
  textProps: TextProps;
}

/** The icon inherits its colour from the text around it, which is animated together with the label. */
const ButtonContentIcon = memo(function ButtonContentIcon(props: ButtonContentIconProps) {
  const { isAnimated, name, size, color, style, textProps } = props;
  const { allowFontScaling, maxFontSizeMultiplier } = textProps;
  // The surrounding text and the glyph get the same limits, so that they scale alike.
  const scaling = { allowFontScaling, maxFontSizeMultiplier };
  return (
    <Text {...scaling} animated={isAnimated} noDefaults style={style}>
      <Icon {...scaling} name={name} size={size} color={typeof color === 'string' ? color : null} />
    </Text>
  );
});

interface ButtonContentTextProps extends Pick<TextProps, 'intlId' | 'intlValues' | 'style' | 'children'> {
  isAnimated: boolean;
  textProps: TextProps;
}

const ButtonContentText = memo(function ButtonContentText(props: ButtonContentTextProps) {
  // What remains in `label` is spread after `textProps`. The text, message and style chosen by the
  // button therefore win over any in `textProps`.
  const { isAnimated, textProps, ...label } = props;
  return <Text {...textProps} {...label} animated={isAnimated} noDefaults />;
});

interface PendingSpinnerProps {
  labelStyle: TextStyle;
  textProps: TextProps;
}

/** As high as the line of text that it replaces, so that a pending button keeps its size. */
function PendingSpinner({ labelStyle: { color, lineHeight = 24 }, textProps }: PendingSpinnerProps) {
  // The spinner is sized in plain units, which don't follow the user's font size by themselves. A
  // line of 24 at a font scale of 1.5 gives a spinner of 36, or of 24 if scaling is turned off.
  const { fontScale } = useWindowDimensions();
  const scale = textProps.allowFontScaling === false ? 1 : fontScale;
  return <Spinner size={lineHeight * scale} color={typeof color === 'string' ? color : undefined} />;
}

interface ButtonContentProps {
  animationType: ButtonAnimationTypeName;
  state: ButtonState;
  iconName?: IconName;
  iconSize?: number;
  intlId?: MessageId;
  intlValues?: PrimitiveIntlValuesMap;
  labelStyles: LabelStyles;
  textProps: TextProps;
  children?: ReactNode;
}

/** A spinner while the button is pending, otherwise its icon and label. Without these, the caller's own element. */
export const ButtonContent = memo(function ButtonContent(props: ButtonContentProps) {
  const { animationType, state, iconName, iconSize, intlId, intlValues, labelStyles, textProps, children } = props;
  const isAnimated = animationType === 'tarv';
  const labelStyle = labelStyles[state];
  // A style set here would compete with the one that the wrapper animates, so animated buttons get
  // none.
  const ownStyle = isAnimated ? undefined : labelStyle;
  // This hook has to stay above the returns below, or the number of hooks would change when the
  // button becomes pending.
  const composedStyle = useComposedLabelStyle(Boolean(iconName), ownStyle);

  if (state === 'pending') return <PendingSpinner labelStyle={labelStyle} textProps={textProps} />;
  // Only a message id or a string makes a label. An empty string counts as one too, while a number
  // does not.
  const hasLabel = Boolean(intlId) || typeof children === 'string';
  // Anything but a single element, such as an array or a number, draws nothing here.
  if (!hasLabel && !iconName) return isValidElement(children) ? children : null;

  // Without an explicit `iconSize` the icon is as large as a line of the label: a line height of
  // 20 gives an icon of 20.
  const icon = iconName && (
    <ButtonContentIcon
      key="icon"
      isAnimated={isAnimated}
      name={iconName}
      size={iconSize ?? labelStyle.lineHeight ?? 24}
      // Undefined in animated buttons, where the icon inherits the colour of the text around it.
      color={composedStyle.color}
      style={ownStyle}
      textProps={textProps}
    />
  );
  const label = hasLabel && (
    <ButtonContentText
      key="label"
      isAnimated={isAnimated}
      intlId={intlId}
      intlValues={intlValues}
      style={composedStyle}
      textProps={textProps}
    >
      {children}
    </ButtonContentText>
  );
  // The keys on both parts are needed for this array. A missing icon or label is undefined or
  // false, which React skips.
  if (!isAnimated) return [icon, label];
  return (
    <AnimationInjector
      animationState={state}
      animationStyles={labelStyles}
      instantTransitions={ButtonInstantTransitions}
    >
      {icon}
      {label}
    </AnimationInjector>
  );
});

/**
 * Later entries win. A `textAlign` in the label style thus replaces the centring, whereas the
 * margins stay, since label styles never contain any. The result is kept while its inputs are the
 * same, which lets the memoized label skip rendering.
 */
const useComposedLabelStyle = (hasIcon: boolean, labelStyle: TextStyle | undefined) =>
  useMemo(
    () =>
      StyleSheet.flatten<TextStyle>([
        !hasIcon && styles.centred,
        styles.label,
        labelStyle,
        hasIcon && styles.besideIcon,
      ]),
    [hasIcon, labelStyle],
  );

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  // The label keeps its natural width, never grows, and shrinks when the row is too narrow.
  label: { marginHorizontal: 8, flex: -1 },
  besideIcon: { paddingRight: 4 },
});
