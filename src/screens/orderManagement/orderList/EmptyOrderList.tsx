import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { Text } from '@/uikit/Text/Text';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { selectOrderNotificationCounts } from '../notificationPins/selectOrderNotificationCounts';

const ids = $tid.screens.OrderManagement.OrderEmptyListContainer;

const selectIsAnyPinned = (state: RootState) => Object.keys(selectOrderNotificationCounts(state)).length > 0;

/** New orders come into the list only when staff ask for them; until then, the pins alone speak of them. */
export const EmptyOrderList = () => (
  <CenteringContainer testID={ids.view}>
    {!useSelector(selectIsAnyPinned) && (
      <Text
        type="BodyLAccent"
        color={StaticDarkColors.content.secondary}
        intlId={$tk.screens.OrderManagement.emptyList}
        testID={ids.text}
      />
    )}
  </CenteringContainer>
);
