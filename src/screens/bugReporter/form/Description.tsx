/*
 * Renders the text field of the report form and a row of pictures below it. The text, the pictures
 * and the error belong to the caller, and the components here change them only through its
 * setters. A picked photo is appended to the list and a removed one is filtered out by its URI,
 * but neither happens while a report is being sent. If a description is required, the field gets
 * the focus shortly after the form appears.
 */
import { memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { photoLibrary } from '@/platform/photoLibrary';
import { touchables } from '@/platform/touchables';
import { Icon } from '@/uikit/Icon/Icon';
import { Image } from '@/uikit/Image/Image';
import { Text } from '@/uikit/Text/Text';
import { TextInput } from '@/uikit/TextInput/TextInput';
import type { TextInputRef } from '@/uikit/TextInput/TextInputProps';
import { Colors } from '@/uikit/tokens/Colors';
import { categoryPlaceholders, type IssueCategoryName } from '../categories';
import { useDeviceSize } from '../useDeviceSize';

/** Keeps uploads small. */
const PHOTO_QUALITY = 0.1;

interface ThumbnailProps {
  imageUri: string;
  onRemove(uri: string): void;
  size: number;
  hasRemoveButton: boolean;
}

const ScreenshotThumbnail = memo(function ScreenshotThumbnail(props: ThumbnailProps) {
  const { imageUri, onRemove, size, hasRemoveButton } = props;
  // An entry without a URI gets no tile, not even an empty frame with a remove button.
  if (!imageUri) return null;
  return (
    <View>
      <Image fastImage source={{ uri: imageUri }} style={[styles.picture, { width: size, height: size }]} />
      {hasRemoveButton && (
        <touchables.withoutFeedback
          role="button"
          aria-label="Remove"
          style={styles.remove}
          onPress={() => onRemove(imageUri)}
        >
          <Icon name="circle-times-filled" size={20} />
        </touchables.withoutFeedback>
      )}
    </View>
  );
});

interface AddProps {
  onAdd(uri: string): void;
  size: number;
}

const ScreenshotAddThumbnail = memo(function ScreenshotAddThumbnail({ onAdd, size }: AddProps) {
  // Waits for the photo library and adds nothing if no URI comes back.
  const pick = async () => {
    const uri = await photoLibrary.pick(PHOTO_QUALITY);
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

/**
 * The tile for adding is shown with up to two pictures and disappears at the third.
 */
const MAX_SCREENSHOTS = 3;
/** Long enough for the form to slide in, so that the keyboard doesn't disturb the animation. */
const FOCUS_DELAY = 400;

interface Props {
  issueType: IssueCategoryName;
  description: string;
  setDescription(text: string): void;
  screenshotUris: string[];
  setScreenshotUris(uris: string[]): void;
  notice?: string;
  isRequired: boolean;
  isSending: boolean;
  errorText: string;
  clearError(): void;
}

/**
 * Returns the ref to attach to the field, and focuses that field once after the delay if this is
 * wanted.
 */
const useLateFocus = (isWanted: boolean) => {
  const field = useRef<TextInputRef>(null);
  useEffect(() => {
    if (!isWanted) return;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_DELAY);
    // Cancels the focus if the form closes within the delay.
    return () => clearTimeout(timer);
  }, [isWanted]);
  return field;
};

/** The text field for the description, and the pictures. */
export const Description = (props: Props) => {
  const { issueType, description, setDescription, screenshotUris, setScreenshotUris, notice } = props;
  const { isRequired, isSending, errorText, clearError } = props;
  const { isSmallDevice } = useDeviceSize();
  const field = useLateFocus(isRequired);
  // Used as both minimum and maximum, so the field keeps its height and the pictures below don't
  // move while the user types.
  const lines = isSmallDevice ? 2 : 3;
  const size = isSmallDevice ? 60 : 72;
  // Clears the error with the first change, so that it doesn't stay beside a text that has been
  // corrected.
  const edit = (text: string) => {
    setDescription(text);
    clearError();
  };
  // Removes each copy of the URI: taking 'a' from ['a', 'b', 'a'] leaves ['b']. This matches the
  // tiles, which show a repeated URI once because it serves as their React key.
  const remove = (uri: string) => {
    if (!isSending) setScreenshotUris(screenshotUris.filter((other) => other !== uri));
  };
  return (
    <>
      <TextInput
        ref={field}
        multiline
        minNumberOfLines={lines}
        maxNumberOfLines={lines}
        placeholder={categoryPlaceholders[issueType]}
        value={description}
        onChangeText={edit}
        editable={!isSending}
        error={errorText !== ''}
        errorText={errorText}
        keyboardAppearance="light"
      />
      <View style={styles.tiles}>
        {[...new Set(screenshotUris)].map((uri) => (
          <ScreenshotThumbnail key={uri} imageUri={uri} size={size} hasRemoveButton onRemove={remove} />
        ))}
        {screenshotUris.length < MAX_SCREENSHOTS && (
          <ScreenshotAddThumbnail
            size={size}
            onAdd={(uri) => !isSending && setScreenshotUris([...screenshotUris, uri])}
          />
        )}
      </View>
      {notice && (
        <Text type="BodyXSRegular" color={Colors.content.secondary}>
          {notice}
        </Text>
      )}
    </>
  );
};

/**
 * Shared by the pictures and the tile for adding, so that they look alike in the row.
 */
const frame = { borderRadius: 8, borderWidth: 1, borderColor: Colors.border.separator };

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  picture: frame,
  add: { ...frame, alignItems: 'center', justifyContent: 'center' },
  remove: { position: 'absolute', top: -6, right: -6, borderRadius: 10, backgroundColor: Colors.white },
});
