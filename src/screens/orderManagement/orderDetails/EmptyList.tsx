import { StyleSheet } from 'react-native';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { NoOrderSelectedIllustration } from '../emptyStates/NoOrderSelectedIllustration';

const ids = $tid.components.OrderCard.EmptyOrdersView;

/** Stands in the place of an order while none is selected. */
export const EmptyList = () => (
  <CenteringContainer testID={ids.view}>
    <NoOrderSelectedIllustration />
    <Text
      type="BodyLAccent"
      color={Colors.content.tertiary}
      intlId={$tk.screens.OrderManagement.notSelectedMessage}
      style={styles.text}
      testID={ids.text}
    />
  </CenteringContainer>
);

const styles = StyleSheet.create({ text: { marginTop: 32 } });
