import { Dimensions } from '../tokens/Dimensions';
import { FontTypes } from '../tokens/FontTypes';

const { dimension0, dimension50, dimension100, dimension150, dimension200, dimension250 } = Dimensions;

export const BadgeSizes = {
  xs: {
    height: Dimensions.dimension400,
    paddingVertical: dimension0,
    /** Of a side at which the label stands. */
    labelPadding: dimension100,
    /** Of a side at which an icon or a picture stands. */
    assetPadding: dimension100,
    gap: dimension100,
    borderRadius: dimension100,
    labelType: 'BodyCompactXSAccent',
    assetSize: Dimensions.dimension300,
  },
  s: {
    height: Dimensions.dimension500,
    paddingVertical: dimension50,
    labelPadding: dimension150,
    assetPadding: dimension100,
    gap: dimension100,
    borderRadius: dimension100,
    labelType: 'BodyCompactXSAccent',
    assetSize: Dimensions.dimension350,
  },
  m: {
    height: Dimensions.dimension600,
    paddingVertical: dimension100,
    labelPadding: dimension150,
    assetPadding: dimension150,
    gap: dimension100,
    borderRadius: dimension100,
    labelType: 'BodyCompactXSAccent',
    assetSize: Dimensions.iconSizeXS,
  },
  l: {
    height: Dimensions.dimension700,
    paddingVertical: dimension100,
    labelPadding: dimension200,
    assetPadding: dimension150,
    gap: dimension150,
    borderRadius: dimension100,
    labelType: 'BodyCompactSAccent',
    assetSize: Dimensions.iconSizeS,
  },
  xl: {
    height: Dimensions.dimension800,
    paddingVertical: dimension100,
    labelPadding: dimension250,
    assetPadding: dimension200,
    gap: dimension150,
    borderRadius: dimension200,
    labelType: 'BodyCompactMAccent',
    assetSize: Dimensions.iconSizeM,
  },
} as const;

export type BadgeSizeName = keyof typeof BadgeSizes;

/** How high a badge with so many lines in its label will be. */
export function getBadgeHeight(numberOfLines = 1, size: BadgeSizeName = 's'): number {
  const { height, paddingVertical, labelType } = BadgeSizes[size];
  return Math.max(2 * paddingVertical + numberOfLines * FontTypes[labelType].lineHeight, height);
}
