import { StyleSheet, View } from 'react-native';
import { selectCourierEstimatedTimeToProvider } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { useSelectorWithArgs } from '@/screens/navigation/useSelectorWithArgs';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { getCourierLabelProps } from './courierLabel';
import { TextWithHighlight } from './TextWithHighlight';
import { toTextProps } from './toTextProps';

interface Props {
  order: OrderInfo;
  textColor: string;
  textAccentColor: string;
  darkMode: boolean;
}

const ids = $tid.screens.OrderManagement.OrderListRowInfo.courier;
const { keyDark } = Colors.static.content;

/** Who takes the order away, and how far they are. */
export const OrderRowCourier = ({ order, textColor, textAccentColor, darkMode }: Props) => {
  const seconds = useSelectorWithArgs(selectCourierEstimatedTimeToProvider, order.full_order_id);
  const { partialName, ETA } = getCourierLabelProps(order.short.delivery_info, seconds);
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
