import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { OrderDisplayText } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';

const ids = $tid.components.OrderCard.Footer;

/** What staff should know before they hand the order over. */
export const OrderCardWarnings = memo(function OrderCardWarnings({ warnings }: { warnings: OrderDisplayText[] }) {
  if (warnings.length === 0) return null;
  return (
    <View style={styles.notes} testID={ids.warningView}>
      {warnings.map(({ text, intl_props }, index) => (
        <Text
          key={`${intl_props?.intl_id ?? text}_${index}`}
          type="BodyMRegular"
          // The text of a note, unlike that of other labels, is a message id.
          intlId={intl_props?.intl_id ?? (text as MessageId)}
          intlValues={intl_props?.intl_values}
          style={styles.note}
          testID={ids.warningInfo}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  notes: { alignItems: 'center', marginTop: 4 },
  note: { textAlign: 'center' },
});
