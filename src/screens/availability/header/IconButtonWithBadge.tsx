import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import { Layout } from '@/screens/generic/Layout';
import { ValueBadge } from '@/screens/generic/ValueBadge';
import { Icon } from '@/uikit/Icon/Icon';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

interface Props {
  name: IconName;
  /** What a screen reader says. */
  label: MessageId;
  hasBadge: boolean;
  badgeSize: number;
  /** Without one the badge is a plain dot. */
  badgeValue?: number;
  onPress(): void;
  testID: string;
}

const ICON_SIZE = 24;

/** A sign in the dark header. Its badge sits with a corner on the sign's middle. */
export const IconButtonWithBadge = (props: Props) => {
  const { name, label, hasBadge, badgeSize, badgeValue, onPress, testID } = props;
  return (
    <touchables.dimming
      role="button"
      aria-label={useIntlMessage(label)}
      hitSlop={Layout.touchableIconHitSlop}
      onPress={onPress}
      testID={testID}
    >
      <Icon name={name} size={ICON_SIZE} color={StaticDarkColors.content.primary} />
      {hasBadge && <ValueBadge size={badgeSize} value={badgeValue} containerStyle={styles.badge} />}
    </touchables.dimming>
  );
};

const styles = StyleSheet.create({ badge: { position: 'absolute', left: ICON_SIZE / 2, bottom: ICON_SIZE / 2 } });
