/*
 * Shows a translated text as a button for a screen header. The text is limited to one line and a
 * maximum width, and padding around it widens the touch area.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { Text } from '../Text/Text';
import { NAVIGATION_HEADER_TEXT_MAX_WIDTH, TOUCHABLE_PADDING_HORIZONTAL } from './headerSizes';

interface NavigationTextButtonProps extends Omit<TouchableProps, 'children'> {
  intlId: MessageId;
}

/** A text button in a screen's header, as high as the header. Other props are passed to its touch area. */
export const NavigationTextButton = memo(function NavigationTextButton({
  intlId,
  ...areaProps
}: NavigationTextButtonProps) {
  // `areaProps` comes last, so a `style` from the caller replaces the area's style as a whole,
  // including its full height and padding.
  return (
    <touchables.dimming role="button" style={styles.area} {...areaProps}>
      <Text type="BodySRegular" intlId={intlId} numberOfLines={1} style={styles.label} />
    </touchables.dimming>
  );
});

/**
 * The label is at most 80 wide, so with 10 on both sides the button takes up to 100.
 */
const styles = StyleSheet.create({
  area: { height: '100%', justifyContent: 'center', paddingHorizontal: TOUCHABLE_PADDING_HORIZONTAL },
  label: { maxWidth: NAVIGATION_HEADER_TEXT_MAX_WIDTH, textAlign: 'center' },
});
