import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../Icon/Icon';
import { Image } from '../Image/Image';
import { Dimensions } from '../tokens/Dimensions';
import type { IconName } from '../tokens/iconGlyphs';
import { type BadgeSizeName, BadgeSizes } from './BadgeSizes';

/** An icon or a picture; with neither, nothing is drawn. */
export interface BadgeAsset {
  iconName?: IconName;
  /** Of the icon; else it has the colour of the label. */
  color?: string;
  /** Packaged with the app, or from an address. */
  iconImage?: number | { uri: string };
  iconSize?: number;
  key?: string;
}

/** As high as the badge allows and as wide as the picture then is: square until its size is known. */
const AssetImage = ({ iconImage, height }: { iconImage: number | { uri: string }; height: number }) => {
  const [aspectRatio, setAspectRatio] = useState(1);
  return (
    <Image
      source={iconImage}
      resizeMode="contain"
      fastImage
      onSizeAvailable={(natural) => {
        if (natural.width && natural.height) setAspectRatio(natural.width / natural.height);
      }}
      style={{ height, aspectRatio }}
    />
  );
};

const getAssetKey = ({ key, iconName, iconImage }: BadgeAsset, index: number) =>
  key || `${iconName ?? (typeof iconImage === 'object' ? iconImage.uri : iconImage)}.${index}`;

interface BadgeAssetViewProps {
  assets: BadgeAsset[];
  contentColor: string;
  size: BadgeSizeName;
}

/** The icons and pictures at one side of a badge's label. */
export const BadgeAssetView = memo(function BadgeAssetView({ assets, contentColor, size }: BadgeAssetViewProps) {
  const { assetSize } = BadgeSizes[size];
  return (
    <View style={styles.group}>
      {assets.map((asset, index) => {
        const { iconName, iconImage, color = contentColor, iconSize = assetSize } = asset;
        const key = getAssetKey(asset, index);
        if (iconName) return <Icon key={key} name={iconName} color={color} size={iconSize} />;
        if (!iconImage) return null;
        return <AssetImage key={key} iconImage={iconImage} height={Math.min(iconSize, assetSize)} />;
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  group: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: Dimensions.dimension100 },
});
