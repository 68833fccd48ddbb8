import { Colors } from '../tokens/Colors';
import { Dimensions } from '../tokens/Dimensions';
import { LabelStack, type LabelStackProps } from './LabelStack';

const narrow = Dimensions.dimension50;
const primaryPaddings = { primaryLabelPaddingToEdge: narrow, primaryLabelPaddingToSecondary: narrow };
const paddings = { ...primaryPaddings, secondaryLabelPaddingToEdge: narrow, secondaryLabelPaddingToPrimary: narrow };

/** The labels of a list row. */
export const ListItemLabelStack = (props: LabelStackProps) => (
  <LabelStack alignment="start" {...primaryPaddings} {...props} />
);

/** The labels of a banner: the first one stands out, and both are in the main colour. */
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
