/*
 * Renders a badge as a row of start assets, label and end assets, where the parts that are empty
 * are left out. The size name selects the measures and the preset the colours; the resulting
 * content colour is handed to the label and to both asset groups, so they match unless an asset
 * has its own. Explicit colours win over the preset only while the badge isn't disabled. The
 * caller's `style` is applied last and can override everything computed for the box.
 */
import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewProps } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Image } from '@/uikit/Image/Image';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import { Dimensions } from '@/uikit/tokens/Dimensions';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import { type BadgePresetName, type BadgeSizeName, BadgeSizes, getBadgePresetColors } from './BadgeSizes';

/** An icon or a picture; with neither, nothing is rendered. */
interface BadgeAsset {
  iconName?: IconName;
  /** Colour of the icon. Default: the colour of the label. */
  color?: string;
  /** A bundled picture, or the address of one. */
  iconImage?: number | { uri: string };
  /**
   * Icons take this size as it is, but pictures are capped at the asset size of the badge.
   */
  iconSize?: number;
  /**
   * Must be unique among the assets on the same side. Each side is a separate list, so the same
   * key may occur on both.
   */
  key?: string;
}

/** A picture of the given height, whose width keeps its aspect ratio. Until its size is known, it is square. */
const AssetImage = ({ iconImage, height }: { iconImage: number | { uri: string }; height: number }) => {
  const [aspectRatio, setAspectRatio] = useState(1);
  return (
    <Image
      source={iconImage}
      resizeMode="contain"
      fastImage
      onSizeAvailable={(natural) => {
        // A missing or zero dimension would give a ratio of `NaN`, 0 or `Infinity`, so the
        // previous ratio is kept. A picture of 200 by 100 gives 2, and is then twice as wide as it
        // is high.
        if (natural.width && natural.height) setAspectRatio(natural.width / natural.height);
      }}
      style={{ height, aspectRatio }}
    />
  );
};

/**
 * The index keeps two equal assets apart: two stars become `star-filled.0` and `star-filled.1`.
 * Such keys change when assets move within the list, which remounts them; an explicit key avoids
 * that. An empty key counts as none.
 */
const getAssetKey = ({ key, iconName, iconImage }: BadgeAsset, index: number) =>
  key || `${iconName ?? (typeof iconImage === 'object' ? iconImage.uri : iconImage)}.${index}`;

interface BadgeAssetViewProps {
  assets: BadgeAsset[];
  contentColor: string;
  size: BadgeSizeName;
}

/** The icons and pictures at one side of a badge's label. */
const BadgeAssetView = memo(function BadgeAssetView({ assets, contentColor, size }: BadgeAssetViewProps) {
  const { assetSize } = BadgeSizes[size];
  return (
    <View style={styles.group}>
      {assets.map((asset, index) => {
        // The defaults replace only `undefined`, so an icon size of 0 is kept.
        const { iconName, iconImage, color = contentColor, iconSize = assetSize } = asset;
        const key = getAssetKey(asset, index);
        // The icon is checked first, so an asset that has both an icon and a picture shows the
        // icon.
        if (iconName) return <Icon key={key} name={iconName} color={color} size={iconSize} />;
        if (!iconImage) return null;
        return <AssetImage key={key} iconImage={iconImage} height={Math.min(iconSize, assetSize)} />;
      })}
    </View>
  );
});

type ContainerProps = Pick<ViewProps, 'style' | 'testID' | 'accessibilityRole' | 'accessibilityLabel'>;

export interface BadgeProps extends ContainerProps {
  size?: BadgeSizeName;
  label?: string;
  labelIntlId?: MessageId;
  labelIntlValues?: IntlValuesMap;
  labelFontType?: FontTypeName;
  labelStyle?: StyleProp<TextStyle>;
  labelTestID?: string;
  preset?: BadgePresetName;
  /** These override the colours of the preset, unless the badge is disabled. */
  backgroundColor?: string;
  contentColor?: string;
  disabled?: boolean;
  startAssets?: BadgeAsset[];
  endAssets?: BadgeAsset[];
  /** Makes the badge square if it contains only a single icon or picture. */
  forceSquareShape?: boolean;
  roundCorners?: boolean;
}

/**
 * Shared by every badge without assets on a side, so it must never be changed. Its length of 0
 * also keeps the group for that side from being rendered, which would otherwise add a gap beside
 * the label.
 */
const NONE: BadgeAsset[] = [];

/** A small tag: a label, with icons or pictures before and after it. */
export const Badge = memo(function Badge(props: BadgeProps) {
  const { size = 's', label, labelIntlId, preset = 'actionPrimary', disabled = false, style, ...others } = props;
  const { startAssets = NONE, endAssets = NONE, forceSquareShape = false, roundCorners = false, testID } = others;
  const { height, paddingVertical, labelPadding, assetPadding, gap, borderRadius, labelType } = BadgeSizes[size];

  const colors = getBadgePresetColors(preset, disabled);
  // An empty string counts as no colour and falls back to the preset. The `disabled` preset alone
  // doesn't block the override; only the `disabled` prop does.
  const contentColor = (!disabled && others.contentColor) || colors.contentColor;
  const hasLabel = Boolean(label || labelIntlId);
  // Assets of both sides are counted together, so a single one may stand on either side. With a
  // label or a second asset the request is ignored.
  const isSquare = forceSquareShape && !hasLabel && startAssets.length + endAssets.length === 1;
  // Chooses by what touches the edge: the label only does so if there is a label and no asset on
  // that side. An empty badge gets the asset padding.
  const getSidePadding = (assets: BadgeAsset[]) => (hasLabel && assets.length === 0 ? labelPadding : assetPadding);

  const boxStyle = {
    minHeight: height,
    minWidth: height,
    paddingVertical,
    gap,
    borderRadius: roundCorners ? FULLY_ROUND : borderRadius,
    backgroundColor: (!disabled && others.backgroundColor) || colors.backgroundColor,
  };
  // Applied only if the badge isn't square, since the square shape replaces the side paddings with
  // an aspect ratio of 1.
  const sides = { paddingLeft: getSidePadding(startAssets), paddingRight: getSidePadding(endAssets) };
  return (
    <View
      testID={testID}
      accessibilityRole={others.accessibilityRole}
      accessibilityLabel={others.accessibilityLabel}
      style={[styles.box, boxStyle, isSquare ? styles.square : sides, style]}
    >
      {startAssets.length > 0 && <BadgeAssetView assets={startAssets} contentColor={contentColor} size={size} />}
      {hasLabel && (
        <Text
          type={others.labelFontType ?? labelType}
          color={contentColor}
          intlId={labelIntlId}
          intlValues={others.labelIntlValues}
          numberOfLines={1}
          ellipsizeMode="tail"
          testID={others.labelTestID}
          style={[styles.label, others.labelStyle]}
        >
          {label}
        </Text>
      )}
      {endAssets.length > 0 && <BadgeAssetView assets={endAssets} contentColor={contentColor} size={size} />}
    </View>
  );
});

/**
 * Larger than half of any badge's height, so the ends become semicircles.
 */
const FULLY_ROUND = 99999;

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', alignSelf: 'flex-start' },
  square: { aspectRatio: 1 },
  label: { flexShrink: 1 },
  group: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: Dimensions.dimension100 },
});
