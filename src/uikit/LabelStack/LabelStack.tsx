/*
 * Stacks two labels in a column, and offers presets for list rows and banners. A preset fills in
 * paddings and styles and hands over to `LabelStack`, which works out the paddings from the order
 * of the labels. `StackLabel` then decides whether a label becomes a styled text or is rendered
 * untouched. Along this path the caller's values are applied after the defaults, so they win.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text, type TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { Dimensions } from '@/uikit/tokens/Dimensions';

/**
 * An `intlId` in `labelProps` yields a text even without a `label`. `base` supplies the default
 * type and colour, which `labelProps` can override, but its `testID` is applied last and stays
 * fixed.
 */
interface StackLabelProps {
  label?: ReactNode;
  labelProps?: Omit<TextProps, 'children'>;
  base: Pick<TextProps, 'type' | 'testID'> & { color: string };
  paddings: { paddingTop: number; paddingBottom: number };
}

/** Renders a text in the style of the stack, and an element as it is. */
const StackLabel = ({ label, labelProps, base: { color, testID, type }, paddings }: StackLabelProps) =>
  typeof label === 'string' || labelProps?.intlId ? (
    <Text type={type} {...labelProps} testID={testID} style={[{ color }, paddings, labelProps?.style]}>
      {label}
    </Text>
  ) : (
    label
  );

const narrow = Dimensions.dimension50;
const primaryPaddings = { primaryLabelPaddingToEdge: narrow, primaryLabelPaddingToSecondary: narrow };
/**
 * Sets the secondary paddings too, which would otherwise be 0 in `LabelStack`.
 */
const paddings = { ...primaryPaddings, secondaryLabelPaddingToEdge: narrow, secondaryLabelPaddingToPrimary: narrow };

/** The labels of a list row. */
export const ListItemLabelStack = (props: LabelStackProps) => (
  <LabelStack alignment="start" {...primaryPaddings} {...props} />
);

/** The labels of a banner: the first one is emphasised, and both have the primary colour. */
export const BannerLabelStack = (props: LabelStackProps) => (
  <LabelStack
    {...paddings}
    {...props}
    primaryLabelProps={{ type: 'BodyCompactMAccent', ...props.primaryLabelProps }}
    secondaryLabelProps={{
      ...props.secondaryLabelProps,
      style: [{ color: Colors.content.primary }, props.secondaryLabelProps?.style],
    }}
  />
);

type LabelProps = StackLabelProps['labelProps'];

interface LabelStackProps {
  /** A text, or an element that is rendered as it is. */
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
  // "Edge" is the outer side of a label and "to the other label" the inner one, whichever label is
  // on top. The primary label is padded by default, the secondary one is not.
  const { primaryLabelPaddingToEdge = Dimensions.dimension50, secondaryLabelPaddingToEdge = 0 } = props;
  const { primaryLabelPaddingToSecondary = Dimensions.dimension50, secondaryLabelPaddingToPrimary = 0 } = props;
  const { isReversed = false, gap = 0, alignment = 'start', style } = props;
  // Turns outer and inner distances into top and bottom. With an edge of 4 and an inner distance
  // of 2, the upper label gets 4 above and 2 below, and the lower one 2 above and 4 below.
  const pad = (isUpper: boolean, edge: number, inner: number) =>
    isUpper ? { paddingTop: edge, paddingBottom: inner } : { paddingTop: inner, paddingBottom: edge };

  // The keys let React move the labels, rather than rebuild them, when `isReversed` changes.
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
  // `reverse` changes the array in place, which does no harm because the array is created anew in
  // each render. `gap` adds to the inner paddings of both labels.
  return (
    <View style={[styles.stack, { alignItems: alignments[alignment], gap }, style]}>
      {isReversed ? labels.reverse() : labels}
    </View>
  );
});

const alignments = { start: 'flex-start', center: 'center', end: 'flex-end' } as const;

/**
 * The test ids name the role of a label and not its position, so they show the order after a
 * reversal.
 */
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
