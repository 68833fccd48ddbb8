import { type TextStyle, useWindowDimensions } from 'react-native';
import { Spinner } from '../Spinner/Spinner';
import type { TextProps } from '../Text/Text';

interface PendingSpinnerProps {
  labelStyle: TextStyle;
  textProps: TextProps;
}

/** As high as the line of text whose place it takes, so a pending button keeps its size. */
export function PendingSpinner({ labelStyle: { color, lineHeight = 24 }, textProps }: PendingSpinnerProps) {
  const { fontScale } = useWindowDimensions();
  const scale = textProps.allowFontScaling === false ? 1 : fontScale;
  return <Spinner size={lineHeight * scale} color={typeof color === 'string' ? color : undefined} />;
}
