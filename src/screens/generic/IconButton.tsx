/*
 * Wraps an icon in a dimming touchable with a translated label, since an icon alone gives a screen
 * reader nothing to say. The hit slop extends the touch area without changing the layout.
 */
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import { Icon } from '@/uikit/Icon/Icon';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { Layout } from './Layout';

interface Props {
  name: IconName;
  size?: number;
  color?: string;
  /** What a screen reader says. */
  label: MessageId;
  /**
   * Handed to the touchable together with onPress, style and testID. The style therefore applies
   * to the touchable and not to the icon.
   */
  isIrreversible?: boolean;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** An icon as a button. Its touch area is bigger than the icon. */
export const IconButton = memo(function IconButton({ name, size = 24, color, label, ...touchableProps }: Props) {
  return (
    <touchables.dimming
      role="button"
      aria-label={useIntlMessage(label)}
      hitSlop={Layout.touchableIconHitSlop}
      {...touchableProps}
    >
      <Icon name={name} size={size} color={color} style={Layout.touchableIconStyle} />
    </touchables.dimming>
  );
});
