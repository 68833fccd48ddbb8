import { memo } from 'react';
import { type ImageSourcePropType, type ImageStyle, Image as NativeImage, type StyleProp } from 'react-native';

interface NaturalSize {
  width: number;
  height: number;
}

/** The load event: on Android it contains the `source`, in a browser the page's element as `target`. */
interface LoadReport {
  source?: NaturalSize;
  target?: number | { naturalWidth?: number; naturalHeight?: number };
}

function getNaturalSize({ source, target }: LoadReport): NaturalSize {
  if (source) return { width: source.width, height: source.height };
  const { naturalWidth = 0, naturalHeight = 0 } = typeof target === 'object' ? target : {};
  return { width: naturalWidth, height: naturalHeight };
}

const ImageResizeMode = { cover: 'cover', contain: 'contain' } as const;

interface ImageProps {
  source: ImageSourcePropType;
  style?: StyleProp<ImageStyle>;
  resizeMode?: keyof typeof ImageResizeMode;
  /** Shows the loaded picture without fading it in. */
  fastImage?: boolean;
  /** Renders the picture's shape in this colour. */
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
