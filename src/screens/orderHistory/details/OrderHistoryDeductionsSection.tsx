/*
 * Renders a card with a block of lines for each refund of an order and a closing note on disputes.
 * The write functions join lists into one string, and an empty string makes its line vanish, so a
 * refund without reasons or items needs no case of its own. The card is drawn even for an empty
 * list, so the caller has to decide whether to mount it.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { OrderRefund } from '@/api/contract/records/history';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Symbols } from '@/foundation/texts/Symbols';
import { selectAppLocale } from '@/rdx/locales/slice';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { CardWithRoundEdges } from '@/screens/orderManagement/orderCard/CardWithRoundEdges';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { formatOrderHistoryDate } from '../labels/pastOrders';

const texts = $tk.screens.OrderHistory.deductionsSection;
const ids = $tid.screens.OrderHistory.details.deductionsSection;

interface LineProps {
  labelId: MessageId;
  value: string;
  color?: string;
  testID: string;
}

/** Renders nothing without a value. */
const Line = ({ labelId, value, color, testID }: LineProps) =>
  value !== '' && (
    <Text type="BodyMRegular" testID={testID}>
      <Text type="BodyMRegular" intlId={labelId} testID={getExtendedTestID(testID, 'label')} />{' '}
      <Text type="BodyMRegular" color={color} testID={getExtendedTestID(testID, 'value')}>
        {value}
      </Text>
    </Text>
  );

/**
 * Trimming comes before filtering, so a reason made up of spaces drops out and leaves no stray
 * comma: " late ", " " and "cold" give "late, cold".
 */
const writeReasons = ({ reason_list }: OrderRefund) =>
  reason_list
    .map(({ value }) => value.trim())
    .filter(Boolean)
    .join(', ');

/**
 * Only an undefined quantity drops the prefix, so a quantity of 0 is still written. Two of Soup
 * and a Cola without a quantity give "2 × Soup, Cola". An empty name is replaced, which keeps the
 * item in the list.
 */
const writeItems = ({ items }: OrderRefund) =>
  items
    .map(({ quantity, name }) => `${quantity === undefined ? '' : `${quantity} × `}${name.value || Symbols.empty}`)
    .join(', ');

/**
 * One block per refund. The section keys it by the refund's id, or by its position if the id is
 * null or undefined.
 */
const OrderHistoryDeduction = ({ refundDetails }: { refundDetails: OrderRefund }) => {
  // Read from the store, so that the date is formatted anew when the app's locale changes.
  const locale = useSelector(selectAppLocale);
  const { deducted_amount, created } = refundDetails;
  return (
    <View>
      <Line
        labelId={texts.amountLabel}
        value={deducted_amount.price_str}
        color={Colors.content.dangerSecondary}
        testID={ids.amountRow}
      />
      <Line labelId={texts.dateLabel} value={formatOrderHistoryDate(created, locale)} testID={ids.dateRow} />
      <Line labelId={texts.reasonLabel} value={writeReasons(refundDetails)} testID={ids.reasonsRow} />
      <Line labelId={texts.commentLabel} value={writeItems(refundDetails)} testID={ids.commentRow} />
    </View>
  );
};

/** The amounts that the platform deducted from the restaurant for an order, and how to dispute them. */
export const OrderHistoryDeductionsSection = ({ refundsDetails }: { refundsDetails: OrderRefund[] }) => (
  <CardWithRoundEdges
    style={styles.card}
    testID={getExtendedTestID($tid.screens.OrderHistory.details.section, 'deductionsSection')}
  >
    <Text type="HeadingXS" intlId={texts.title} testID={ids.title} />
    <View style={styles.deductions}>
      {refundsDetails.map((refund, index) => (
        <OrderHistoryDeduction key={`refund-${refund.user_refund_id ?? index}`} refundDetails={refund} />
      ))}
    </View>
    <Text
      type="BodySRegular"
      color={Colors.content.secondary}
      intlId={texts.disputeInfo}
      intlValues={{
        // Called with the words inside the message's em tag, to show them in another colour. The
        // element has a key because it can end up in a list among the other pieces of the message.
        em: (words) => (
          <Text key="em" type="BodySRegular" color={Colors.content.positivePrimary}>
            {words}
          </Text>
        ),
      }}
    />
  </CardWithRoundEdges>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: 24, paddingVertical: 16, marginBottom: 8 },
  deductions: { rowGap: 24, marginVertical: 16 },
});
