import { isValidElement, memo, type ReactNode, useMemo } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import type { PrimitiveIntlValuesMap } from '../Text/IntlValuesMap';
import type { TextProps } from '../Text/Text';
import type { IconName } from '../tokens/iconGlyphs';
import type { ButtonAnimationTypeName } from './ButtonAnimationType';
import { ButtonContentIcon } from './ButtonContentIcon';
import { ButtonContentText } from './ButtonContentText';
import { ButtonInstantTransitions, type ButtonState } from './ButtonStates';
import type { LabelStyles } from './getComputedButtonStyles';
import { PendingSpinner } from './PendingSpinner';

export interface ButtonContentProps {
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

/** The spinner of a pending button, else its icon and label, else the caller's own element. */
export const ButtonContent = memo(function ButtonContent(props: ButtonContentProps) {
  const { animationType, state, iconName, iconSize, intlId, intlValues, labelStyles, textProps, children } = props;
  const isAnimated = animationType === 'tarv';
  const labelStyle = labelStyles[state];
  const ownStyle = isAnimated ? undefined : labelStyle;
  const composedStyle = useComposedLabelStyle(Boolean(iconName), ownStyle);

  if (state === 'pending') return <PendingSpinner labelStyle={labelStyle} textProps={textProps} />;
  const hasLabel = Boolean(intlId) || typeof children === 'string';
  if (!hasLabel && !iconName) return isValidElement(children) ? children : null;

  const icon = iconName && (
    <ButtonContentIcon
      key="icon"
      isAnimated={isAnimated}
      name={iconName}
      size={iconSize ?? labelStyle.lineHeight ?? 24}
      // Without a colour of its own the glyph follows the animated text around it.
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
