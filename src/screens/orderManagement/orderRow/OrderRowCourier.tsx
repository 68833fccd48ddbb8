import { StyleSheet, View } from 'react-native';
import type { OrderInfo } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { TextWithHighlight } from './TextWithHighlight';
import { toTextProps } from './toTextProps';
import { useCourierLabel } from './useCourierLabel';

interface Props {
  order: OrderInfo;
  textColor: string;
  textAccentColor: string;
  darkMode: boolean;
}

const ids = $tid.screens.OrderManagement.OrderListRowInfo.courier;
const { keyDark } = Colors.static.content;

/** The courier's name and arrival time. */
export const OrderRowCourier = ({ order, textColor, textAccentColor, darkMode }: Props) => {
  const { partialName, ETA } = useCourierLabel(order.full_order_id, order.short.delivery_info);
  const isOnBackground = partialName.highlight?.highlight_background;
  return (
    <View style={styles.line} testID={ids.view}>
      <TextWithHighlight
        highlight={partialName.highlight}
        color={textColor}
        highlightColor={keyDark}
        darkMode={darkMode}
        containerStyle={styles.label}
        containerHighlightedStyle={styles.onBackground}
        iconSize={19}
        iconStyle={styles.icon}
        testID={ids.icon}
      >
        <Text
          type="BodySRegular"
          ellipsizeMode="tail"
          {...toTextProps(partialName)}
          style={styles.name}
          testID={ids.text}
        />
        {ETA.intl_props && (
          <Text
            type="BodySRegular"
            {...toTextProps(ETA)}
            style={[styles.eta, { color: isOnBackground ? keyDark : textAccentColor }]}
            testID={ids.ETA}
          />
        )}
      </TextWithHighlight>
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1 },
  onBackground: { paddingHorizontal: 4 },
  icon: { marginRight: 5 },
  name: { flexShrink: 1 },
  eta: { marginLeft: 4, marginRight: 2 },
});
