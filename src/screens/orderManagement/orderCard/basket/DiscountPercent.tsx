import { Symbols } from '@/foundation/texts/Symbols';
import { getDiscountPercentLabel } from '@/orderEngine/prices';
import { Text, type TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface Props extends Pick<TextProps, 'type' | 'testID'> {
  /** Nothing shows without one, or when it is 0. */
  percent?: number | false | null;
  /** Stands behind other words. */
  isInline?: boolean;
}

/** By how much a price is lowered. */
export const DiscountPercent = ({ percent, isInline, ...textProps }: Props) => {
  if (!percent) return null;
  return (
    <Text {...textProps} color={Colors.content.dangerSecondary}>
      {(isInline ? Symbols.nbsp : '') + getDiscountPercentLabel(percent)}
    </Text>
  );
};
