import { StyleSheet } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { focusOrderAction, hideOrderStateTransitionErrorModal } from '@/rdx/order/actions';
import {
  selectErrorForStateTransitionErrorModal,
  selectOrderById,
  selectOrderIdForStateTransitionErrorModal,
} from '@/rdx/order/selectors';
import { selectIsIncidentOngoing } from '@/rdx/platformStatus/slice';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const texts = $tk.errors.StateTransition;
const ids = $tid.components.StateTransition;

/** During an incident, the texts explain what the failure means for the order. */
const selectTexts = (state: RootState) => {
  const general = { title: texts.modalTitle, body: texts.modalContent };
  const error = selectErrorForStateTransitionErrorModal(state);
  if (!error || !selectIsIncidentOngoing(state)) return general;
  const command = error.failedOrderCommand?.type;
  if (command === 'DO_ACCEPT') {
    return { title: texts.incidentErrorOnAcceptModalTitle, body: texts.incidentErrorOnAcceptModalContentV2 };
  }
  const order = selectOrderById(state, selectOrderIdForStateTransitionErrorModal(state));
  const canGoOn = command === 'DO_FINISH_PREPARATION' && order?.delivery_type === 'platform';
  const body = canGoOn ? texts.incidentErrorOnReadyForPickupModalContent : general.body;
  return { title: texts.incidentErrorModalTitle, body };
};

/** Opens the order, where the command can be given again. */
const useOpenOrder = () => {
  const dispatch = useDispatch();
  const orderId = useSelector(selectOrderIdForStateTransitionErrorModal);
  return () => {
    if (!orderId) return;
    dispatch(focusOrderAction({ orderId }));
    dispatch(hideOrderStateTransitionErrorModal({ orderId }));
    dispatch(openOrderScreen('OrderManagementOrderDetails', { orderId }));
  };
};

/** Tells staff that a command failed. */
export const StateTransitionErrorModal = () => {
  const orderId = useSelector(selectOrderIdForStateTransitionErrorModal);
  const isIncidentOngoing = useSelector(selectIsIncidentOngoing);
  const { title, body } = useSelector(selectTexts, shallowEqual);
  const openOrder = useOpenOrder();
  return (
    <CommonModal
      // A new dialog for each order: the second of two quick taps must not close the next error unread.
      key={orderId}
      isVisible={orderId !== undefined}
      modalType={CommonModalType.Dialog}
      desiredWidth={300}
      hideClose
      testID={ids.errorModal}
      renderTitle={() => <Text type="HeadingXS" intlId={title} style={[styles.text, styles.title]} />}
      primaryButtonProps={{
        intlId: isIncidentOngoing ? $tk.global.actions.ok : texts.modalButton,
        isIrreversible: true,
        testID: ids.confirmBtn,
        onPress: openOrder,
      }}
    >
      <Text type="BodyLRegular" intlId={body} color={Colors.content.secondary} style={styles.text} />
    </CommonModal>
  );
};

const styles = StyleSheet.create({
  text: { textAlign: 'center' },
  title: { marginTop: 12, marginBottom: 8 },
});
