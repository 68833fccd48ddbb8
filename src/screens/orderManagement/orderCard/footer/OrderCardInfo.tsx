import { StyleSheet, View } from 'react-native';
import type { OrderInfo } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';
import { useOrderEta } from '../useOrderEta';

const ids = $tid.components.OrderCard.Footer;

/** "Today" stands in the middle of a sentence here. The "Jul" of a date keeps its capital. */
const writeWithinSentence = (day: string) => (/\d/.test(day) ? day : day.charAt(0).toLowerCase() + day.slice(1));

/** When somebody comes for the order. */
export const OrderCardInfo = ({ order }: { order: OrderInfo }) => {
  const { value, color, day } = useOrderEta(order);
  const { show_info_eta: info, scheduled_order } = order;
  const isKnown = Boolean(info && value);
  if (!isKnown && !scheduled_order) return null;
  return (
    <View style={styles.line} testID={ids.view}>
      {isKnown && info && (
        <Text
          type="HeadingXS"
          intlId={info.text_intl_id}
          intlValues={{ client: info.client_name }}
          style={styles.text}
          testID={ids.InfoETA.text}
        />
      )}
      {isKnown && info && !info.should_hide_eta_value && (
        <>
          {day !== '' && (
            <Text type="HeadingXS" color={color} testID={ids.InfoETA.scheduledDate}>
              {` ${writeWithinSentence(day)}`}
            </Text>
          )}
          <Text
            type="HeadingXS"
            color={color}
            intlId={info.value_intl_id}
            intlValues={{ value }}
            testID={ids.InfoETA.etaText}
          />
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  text: { textAlign: 'center' },
});
