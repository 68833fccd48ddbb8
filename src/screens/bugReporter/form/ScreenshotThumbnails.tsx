/*
 * Provides two square tiles for a row of pictures: one shows a picture and can offer to remove it,
 * the other picks a new one from the photo library. Neither keeps a list; they report the URI to
 * the parent, which also sets their size.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { photoLibrary } from '@/platform/photoLibrary';
import { touchables } from '@/platform/touchables';
import { Icon } from '@/uikit/Icon/Icon';
import { Image } from '@/uikit/Image/Image';
import { Colors } from '@/uikit/tokens/Colors';

/** Keeps photos small on their way. */
const PHOTO_QUALITY = 0.1;

interface ThumbnailProps {
  imageUri: string;
  onRemove(uri: string): void;
  size: number;
  hasRemoveButton: boolean;
}

/**
 * The memo compares props by identity, so it only saves a render if the parent passes the same
 * onRemove function again.
 */
export const ScreenshotThumbnail = memo(function ScreenshotThumbnail(props: ThumbnailProps) {
  const { imageUri, onRemove, size, hasRemoveButton } = props;
  // Without a URI there is neither a frame nor a remove button.
  if (!imageUri) return null;
  return (
    <View>
      <Image fastImage source={{ uri: imageUri }} style={[styles.picture, { width: size, height: size }]} />
      {hasRemoveButton && (
        <touchables.silent role="button" aria-label="Remove" style={styles.remove} onPress={() => onRemove(imageUri)}>
          <Icon name="circle-times-filled" size={20} />
        </touchables.silent>
      )}
    </View>
  );
});

interface AddProps {
  onAdd(uri: string): void;
  size: number;
}

export const ScreenshotAddThumbnail = memo(function ScreenshotAddThumbnail({ onAdd, size }: AddProps) {
  const pick = async () => {
    const uri = await photoLibrary.pick(PHOTO_QUALITY);
    // The parent is only called when a photo was returned.
    if (uri) onAdd(uri);
  };
  return (
    <touchables.dimming
      role="button"
      aria-label="Add a picture"
      style={[styles.add, { width: size, height: size }]}
      onPress={pick}
    >
      <Icon name="plus" size={24} />
    </touchables.dimming>
  );
});

const frame = { borderRadius: 8, borderWidth: 1, borderColor: Colors.border.separator };

const styles = StyleSheet.create({
  picture: frame,
  add: { ...frame, alignItems: 'center', justifyContent: 'center' },
  remove: { position: 'absolute', top: -6, right: -6, borderRadius: 10, backgroundColor: Colors.white },
});
