import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewProps } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { IntlValuesMap } from '../Text/IntlValuesMap';
import { Text } from '../Text/Text';
import type { FontTypeName } from '../tokens/FontTypes';
import { type BadgeAsset, BadgeAssetView } from './BadgeAssetView';
import { type BadgePresetName, getBadgePresetColors } from './BadgePresets';
import { type BadgeSizeName, BadgeSizes } from './BadgeSizes';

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
  /** In place of the preset's, unless the badge is disabled. */
  backgroundColor?: string;
  contentColor?: string;
  disabled?: boolean;
  startAssets?: BadgeAsset[];
  endAssets?: BadgeAsset[];
  /** Draws a single icon or picture without a label on a square. */
  forceSquareShape?: boolean;
  roundCorners?: boolean;
}

const NONE: BadgeAsset[] = [];

/** A small tag: a label, with icons or pictures before and after it. */
export const Badge = memo(function Badge(props: BadgeProps) {
  const { size = 's', label, labelIntlId, preset = 'actionPrimary', disabled = false, style, ...others } = props;
  const { startAssets = NONE, endAssets = NONE, forceSquareShape = false, roundCorners = false, testID } = others;
  const { height, paddingVertical, labelPadding, assetPadding, gap, borderRadius, labelType } = BadgeSizes[size];

  const colors = getBadgePresetColors(preset, disabled);
  const contentColor = (!disabled && others.contentColor) || colors.contentColor;
  const hasLabel = Boolean(label || labelIntlId);
  const isSquare = forceSquareShape && !hasLabel && startAssets.length + endAssets.length === 1;
  const getSidePadding = (assets: BadgeAsset[]) => (hasLabel && assets.length === 0 ? labelPadding : assetPadding);

  const boxStyle = {
    minHeight: height,
    minWidth: height,
    paddingVertical,
    gap,
    borderRadius: roundCorners ? FULLY_ROUND : borderRadius,
    backgroundColor: (!disabled && others.backgroundColor) || colors.backgroundColor,
  };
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

const FULLY_ROUND = 99999;

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', alignSelf: 'flex-start' },
  square: { aspectRatio: 1 },
  label: { flexShrink: 1 },
});
