import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import {
  DEFAULT_NAVIGATION_HEADER_MARGIN_HORIZONTAL,
  getNavigationIconButtonSize,
  NAVIGATION_BUTTON_MARGIN_HORIZONTAL,
  NAVIGATION_ICON_BUTTON_GAP_SIZE,
  STICKY_HEADER_HEIGHT,
} from '../NavigationButtons/headerSizes';
import { Text } from '../Text/Text';

interface TitlePlace {
  align?: 'center' | 'left';
  /** Number of icon buttons on each side. */
  numberOfIconsLeft?: number;
  numberOfIconsRight?: number;
  hasFloatingIcons?: boolean;
  /** Margin on each side of a centred title. Default: the width of the buttons. */
  paddingHorizontal?: number;
}

interface StickyHeaderTitleProps extends TitlePlace {
  title?: string;
  titleIntlId?: MessageId;
  testID?: string;
}

/** A centred title has equal margins, so that it is in the middle of the screen. */
export function getTitleMargins({ align = 'center', hasFloatingIcons, paddingHorizontal, ...icons }: TitlePlace) {
  const { numberOfIconsLeft = 1, numberOfIconsRight = 1 } = icons;
  const getRoom = (count: number) =>
    NAVIGATION_BUTTON_MARGIN_HORIZONTAL +
    count * (getNavigationIconButtonSize(hasFloatingIcons) + NAVIGATION_ICON_BUTTON_GAP_SIZE);
  if (align === 'left') {
    const [marginLeft, marginRight] = [numberOfIconsLeft, numberOfIconsRight].map((count) =>
      count > 0 ? getRoom(count) : DEFAULT_NAVIGATION_HEADER_MARGIN_HORIZONTAL,
    );
    return { marginLeft, marginRight };
  }
  const margin = paddingHorizontal || getRoom(Math.max(numberOfIconsLeft, numberOfIconsRight));
  return { marginLeft: margin, marginRight: margin };
}

/** The title in a sticky header, between its buttons. */
export const StickyHeaderTitle = memo(function StickyHeaderTitle(props: StickyHeaderTitleProps) {
  const { title, titleIntlId, testID, align = 'center' } = props;
  return (
    <View style={[styles.row, getTitleMargins(props)]}>
      <Text
        type="BodyLAccent"
        intlId={titleIntlId}
        numberOfLines={1}
        ellipsizeMode="tail"
        testID={testID}
        style={[styles.title, { textAlign: align }]}
      >
        {title}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: STICKY_HEADER_HEIGHT },
  title: { flex: 1 },
});
