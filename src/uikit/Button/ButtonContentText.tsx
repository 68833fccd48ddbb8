/*
 * Draws the label of a button; its text and style are spread after `textProps`, so they win over
 * any given there.
 */
import { memo } from 'react';
import { Text, type TextProps } from '../Text/Text';

interface ButtonContentTextProps extends Pick<TextProps, 'intlId' | 'intlValues' | 'style' | 'children'> {
  isAnimated: boolean;
  textProps: TextProps;
}

export const ButtonContentText = memo(function ButtonContentText(props: ButtonContentTextProps) {
  const { isAnimated, textProps, ...label } = props;
  return <Text {...textProps} {...label} animated={isAnimated} noDefaults />;
});
