import { StyleSheet } from 'react-native';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { NoOrderSelectedIllustration } from '@/screens/orderManagement/emptyStates/NoOrderSelectedIllustration';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const ids = $tid.screens.OrderHistory.emptyOrderHistory;

/** Stands in the place of a history that has no order at all. */
export const EmptyOrderHistory = () => (
  <CenteringContainer testID={ids.view}>
    <NoOrderSelectedIllustration />
    <Text
      type="BodyLAccent"
      color={Colors.content.tertiary}
      intlId={$tk.screens.OrderHistory.noOrders}
      style={styles.text}
      testID={ids.title}
    />
  </CenteringContainer>
);

const styles = StyleSheet.create({ text: { marginTop: 32 } });
