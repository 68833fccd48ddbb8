import { CenteringContainer } from '@/screens/appFrame/CenteringContainer';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const ids = $tid.components.OrderCard.EmptyOrdersView;

/** Stands in the place of an order while none is selected. */
export const EmptyList = () => (
  <CenteringContainer testID={ids.view}>
    <Text
      type="BodyLAccent"
      color={Colors.content.tertiary}
      intlId={$tk.screens.OrderManagement.notSelectedMessage}
      testID={ids.text}
    />
  </CenteringContainer>
);
