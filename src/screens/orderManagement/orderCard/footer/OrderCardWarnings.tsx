import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderDisplayText } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';
import { toTextProps } from '../../orderRow/toTextProps';

const ids = $tid.components.OrderCard.Footer;

/** What staff should know before they hand the order over. */
export const OrderCardWarnings = memo(function OrderCardWarnings({ warnings }: { warnings: OrderDisplayText[] }) {
  if (warnings.length === 0) return null;
  return (
    <View style={styles.notes} testID={ids.warningView}>
      {warnings.map((warning, index) => (
        <Text key={index} type="BodyMRegular" {...toTextProps(warning)} style={styles.note} testID={ids.warningInfo} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  notes: { alignItems: 'center', marginTop: 4 },
  note: { textAlign: 'center' },
});
