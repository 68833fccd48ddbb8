import { CenteringContainer } from '@/screens/appFrame/CenteringContainer';
import { Text } from '@/uikit/Text/Text';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

const ids = $tid.screens.OrderManagement.OrderEmptyListContainer;

export const EmptyOrderList = () => (
  <CenteringContainer testID={ids.view}>
    <Text
      type="BodyLAccent"
      color={StaticDarkColors.content.secondary}
      intlId={$tk.screens.OrderManagement.emptyList}
      testID={ids.text}
    />
  </CenteringContainer>
);
