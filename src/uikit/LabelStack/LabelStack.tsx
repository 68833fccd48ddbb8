import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '../tokens/Colors';
import { Dimensions } from '../tokens/Dimensions';
import { StackLabel, type StackLabelProps } from './StackLabel';

type LabelProps = StackLabelProps['labelProps'];

export interface LabelStackProps {
  /** A text, or an element that is drawn as it is. */
  primaryLabel?: ReactNode;
  primaryLabelProps?: LabelProps;
  primaryLabelPaddingToEdge?: number;
  primaryLabelPaddingToSecondary?: number;
  secondaryLabel?: ReactNode;
  secondaryLabelProps?: LabelProps;
  secondaryLabelPaddingToEdge?: number;
  secondaryLabelPaddingToPrimary?: number;
  /** Puts the secondary label on top. */
  isReversed?: boolean;
  gap?: number;
  alignment?: keyof typeof alignments;
  style?: StyleProp<ViewStyle>;
}

/** Two labels, one above the other. */
export const LabelStack = memo(function LabelStack(props: LabelStackProps) {
  const { primaryLabelPaddingToEdge = Dimensions.dimension50, secondaryLabelPaddingToEdge = 0 } = props;
  const { primaryLabelPaddingToSecondary = Dimensions.dimension50, secondaryLabelPaddingToPrimary = 0 } = props;
  const { isReversed = false, gap = 0, alignment = 'start', style } = props;
  const pad = (isUpper: boolean, edge: number, inner: number) =>
    isUpper ? { paddingTop: edge, paddingBottom: inner } : { paddingTop: inner, paddingBottom: edge };

  const labels = [
    <StackLabel
      key="primary"
      label={props.primaryLabel}
      labelProps={props.primaryLabelProps}
      base={primaryLook}
      paddings={pad(!isReversed, primaryLabelPaddingToEdge, primaryLabelPaddingToSecondary)}
    />,
    <StackLabel
      key="secondary"
      label={props.secondaryLabel}
      labelProps={props.secondaryLabelProps}
      base={secondaryLook}
      paddings={pad(isReversed, secondaryLabelPaddingToEdge, secondaryLabelPaddingToPrimary)}
    />,
  ];
  return (
    <View style={[styles.stack, { alignItems: alignments[alignment], gap }, style]}>
      {isReversed ? labels.reverse() : labels}
    </View>
  );
});

const alignments = { start: 'flex-start', center: 'center', end: 'flex-end' } as const;

const primaryLook = {
  type: 'BodyCompactMRegular',
  color: Colors.content.primary,
  testID: 'label-stack-primary-label',
} as const;
const secondaryLook = {
  type: 'BodySRegular',
  color: Colors.content.secondary,
  testID: 'label-stack-secondary-label',
} as const;

const styles = StyleSheet.create({ stack: { width: '100%' } });
