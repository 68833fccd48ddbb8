import { memo } from 'react';
import { type ImageSourcePropType, type ImageStyle, Image as NativeImage, type StyleProp } from 'react-native';
import { getNaturalSize, type NaturalSize } from './getNaturalSize';

export const ImageResizeMode = { cover: 'cover', contain: 'contain' } as const;

export interface ImageProps {
  source: ImageSourcePropType;
  style?: StyleProp<ImageStyle>;
  resizeMode?: keyof typeof ImageResizeMode;
  /** Shows the picture at once when it is there, without fading it in. */
  fastImage?: boolean;
  /** Draws the picture's shape in one colour. */
  tintColor?: string;
  onSizeAvailable?(size: NaturalSize): void;
  testID?: string;
}

export const Image = memo(function Image({ fastImage, onSizeAvailable, resizeMode = 'cover', ...props }: ImageProps) {
  return (
    <NativeImage
      {...props}
      resizeMode={resizeMode}
      fadeDuration={fastImage ? 0 : undefined}
      onLoad={onSizeAvailable && (({ nativeEvent }) => onSizeAvailable(getNaturalSize(nativeEvent)))}
    />
  );
});
