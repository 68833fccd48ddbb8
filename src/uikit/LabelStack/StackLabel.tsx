import type { ReactNode } from 'react';
import { Text, type TextProps } from '../Text/Text';

export interface StackLabelProps {
  label?: ReactNode;
  labelProps?: Omit<TextProps, 'children'>;
  base: Pick<TextProps, 'type' | 'testID'> & { color: string };
  paddings: { paddingTop: number; paddingBottom: number };
}

/** A text in the stack's own style; an element is drawn as it is. */
export const StackLabel = ({ label, labelProps, base: { color, testID, type }, paddings }: StackLabelProps) =>
  typeof label === 'string' || labelProps?.intlId ? (
    <Text type={type} {...labelProps} testID={testID} style={[{ color }, paddings, labelProps?.style]}>
      {label}
    </Text>
  ) : (
    label
  );
