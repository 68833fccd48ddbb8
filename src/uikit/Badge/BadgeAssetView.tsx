import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../Icon/Icon';
import { Image } from '../Image/Image';
import { Dimensions } from '../tokens/Dimensions';
import type { IconName } from '../tokens/iconGlyphs';
import { type BadgeSizeName, BadgeSizes } from './BadgeSizes';

interface IconAsset {
  iconName: IconName;
  color?: string;
  iconSize?: number;
  key?: string;
}

interface ImageAsset {
  /** Packaged with the app, or from an address. */
  iconImage: number | { uri: string };
  iconSize?: number;
  key?: string;
}

export type BadgeAsset = IconAsset | ImageAsset;

/** As high as the badge allows and as wide as the picture then is: square until its size is known. */
const AssetImage = ({ iconImage, height }: { iconImage: ImageAsset['iconImage']; height: number }) => {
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

const getAssetKey = (asset: BadgeAsset, index: number) => {
  if (asset.key) return asset.key;
  if ('iconName' in asset) return `${asset.iconName}.${index}`;
  return `${typeof asset.iconImage === 'object' ? asset.iconImage.uri : asset.iconImage}.${index}`;
};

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
        const { iconSize = assetSize } = asset;
        const key = getAssetKey(asset, index);
        if ('iconName' in asset)
          return <Icon key={key} name={asset.iconName} color={asset.color ?? contentColor} size={iconSize} />;
        return <AssetImage key={key} iconImage={asset.iconImage} height={Math.min(iconSize, assetSize)} />;
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  group: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: Dimensions.dimension100 },
});
