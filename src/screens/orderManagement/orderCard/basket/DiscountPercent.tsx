import { Symbols } from '@/foundation/texts/Symbols';
import { getDiscountPercentLabel } from '@/orderEngine/prices';
import { Text, type TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface Props extends Pick<TextProps, 'type' | 'testID'> {
  percent: number;
  /** Stands behind other words. */
  isInline?: boolean;
}

/** By how much a price is lowered. */
export const DiscountPercent = ({ percent, isInline, ...textProps }: Props) => (
  <Text {...textProps} color={Colors.content.dangerSecondary}>
    {(isInline ? Symbols.nbsp : '') + getDiscountPercentLabel(percent)}
  </Text>
);
