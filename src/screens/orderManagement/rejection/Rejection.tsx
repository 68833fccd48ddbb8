import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderItem } from '@/api/contract/records/order';
import type { MessageId } from '@/foundation/keys/messageIds';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { rejectionReasonOptions } from '@/orderEngine/commandTexts';
import { getUniqueOrderItems } from '@/orderEngine/orderParts';
import type { OrderCommand, OrderInfo, RejectReasonData } from '@/rdx/order/types';
import { CheckboxList } from '@/screens/generic/options/CheckboxList';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem, OptionGroupItemType } from '@/screens/generic/options/OptionGroupItem';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import type { CommonModalProps } from '@/screens/modals/ModalProps';
import { type ModalRef, useModalRef } from '@/screens/modals/useModalRef';
import { useOrderCommand } from '@/screens/orderManagement/useOrderCommand';
import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

/** Landscape shows the questions in dialogs, portrait in bottom sheets. */
export type RejectionForm = 'dialog' | 'bottomSheet';

interface QuestionProps extends Pick<CommonModalProps, 'ref' | 'prevModal' | 'onOpen' | 'titleIntlId'> {
  form: RejectionForm;
  promptIntlId: MessageId;
  promptTestID: string;
  /** The answers to choose from. */
  children: ReactNode;
  /** While false, the button is invisible but keeps its space, so that the list doesn't jump. */
  canReject: boolean;
  onReject(): void;
  ids: { modal: string; view: string; confirmBtn: string };
}

/** One question about the rejection, with the button that sends the rejection. */
const Question = (props: QuestionProps) => {
  const { form, promptIntlId, promptTestID, canReject, onReject, ids, children, ...modal } = props;
  const isDialog = form === 'dialog';
  const button: ButtonProps = {
    type: 'Danger',
    isIrreversible: true,
    intlId: $tk.global.actions.rejectOrder,
    disabled: !canReject,
    'aria-hidden': !canReject,
    onPress: onReject,
    style: [styles[form], !canReject && styles.invisible],
    testID: ids.confirmBtn,
  };
  return (
    <CommonModal
      {...modal}
      modalType={isDialog ? CommonModalType.Dialog : CommonModalType.BottomSheet}
      primaryButtonProps={isDialog ? button : undefined}
      testID={ids.modal}
    >
      <View testID={ids.view}>
        <Text type="BodyMRegular" color={Colors.content.secondary} intlId={promptIntlId} testID={promptTestID} />
        {children}
        {!isDialog && <Button {...button} />}
      </View>
    </CommonModal>
  );
};

interface ReasonsProps {
  /** Position of the chosen reason. */
  chosen: number;
  onChoose(position: number): void;
}

/** "Items out of stock" has a chevron, because it opens the list of dishes. */
const Reasons = ({ chosen, onChoose }: ReasonsProps) => (
  <OptionGroup selectedIndex={chosen} onChange={onChoose} useSeparator itemStyle={styles.row}>
    {rejectionReasonOptions.map(({ intlId, reason }) => (
      <OptionGroupItem
        key={reason}
        reversed
        type={reason === 'items_out_of_stock' ? OptionGroupItemType.CHEVRON : OptionGroupItemType.RADIO_BUTTON}
        textType="BodyMRegular"
        intlId={intlId}
        testID={intlId}
      />
    ))}
  </OptionGroup>
);

const listDishes = (items: readonly OrderItem[]) =>
  items.flatMap(({ menu_item_id: id, name }) =>
    id === undefined ? [] : { id, label: getLocalisedStringValueOrEmpty(name) },
  );

/** Details for the platform. Sold-out dishes are taken off the menu, and come back automatically. */
const generateRejectReasonData = (reason: ProviderRejectReason, menuItemIds: number[]): RejectReasonData => {
  if (reason !== 'items_out_of_stock') return {};
  const out_of_stock_requests = menuItemIds.map((menu_item_id) => ({
    menu_item_id,
    to_status: 'out_of_stock' as const,
    should_schedule_in_stock_transition: true as const,
  }));
  return { out_of_stock_requests };
};

/** After a rejection the order is dismissed from the list. In portrait the app navigates back to the list first. */
const makeRejection = (order_id: string, reason: ProviderRejectReason, soldOut: number[]): OrderCommand => {
  const dismissal: OrderCommand = { type: 'DO_DISMISS', payload: { order_id } };
  return {
    type: 'DO_REJECT',
    payload: { order_id, reason, reason_data: generateRejectReasonData(reason, soldOut) },
    on_success_command: dismissal,
    on_success_command_portrait_mode: {
      type: 'NAVIGATE_TO_LIST',
      payload: {},
      on_success_command_portrait_mode: dismissal,
    },
  };
};

const NONE = -1;

/** The chosen reason. "Items out of stock" doesn't count as chosen: it opens the list of dishes instead. */
const useRejectionReason = (openOrderItems: () => void) => {
  const [chosen, setChosen] = useState(NONE);
  const choose = (position: number) => {
    const leadsOn = rejectionReasonOptions[position]?.reason === 'items_out_of_stock';
    setChosen(leadsOn ? NONE : position);
    if (leadsOn) openOrderItems();
  };
  const reset = () => setChosen(NONE);
  return { chosen, reason: rejectionReasonOptions[chosen]?.reason, choose, reset };
};

interface Props {
  order: OrderInfo;
  form: RejectionForm;
  /** Opens the first question. */
  reasonsRef: ModalRef;
}

const { RejectOrder, OutOfStockItems } = $tid.components;

/** Asks why an order is rejected and, if dishes are sold out, which ones. */
export const Rejection = ({ order, form, reasonsRef }: Props) => {
  const { isInPendingState, runAction } = useOrderCommand(order.full_order_id);
  const itemsRef = useModalRef();
  const [soldOut, setSoldOut] = useState<number[]>([]);
  const items = getUniqueOrderItems(order);
  const openItems = () => {
    itemsRef.open();
    reasonsRef.close();
  };
  const { chosen, reason, choose, reset } = useRejectionReason(openItems);
  const reject = (because: ProviderRejectReason) => {
    itemsRef.close();
    reasonsRef.close();
    runAction(makeRejection(order.full_order_id, because, soldOut));
  };
  // The order may have been accepted elsewhere in the meantime.
  if (!order.can_be_rejected) return null;
  const reasonIds = RejectOrder[form];
  const itemIds = OutOfStockItems[form];
  return (
    <>
      <Question
        ref={reasonsRef.ref}
        form={form}
        onOpen={reset}
        titleIntlId={$tk.screens.Reject.title}
        promptIntlId={$tk.screens.CancelOrder.cancellationReasonTitle}
        promptTestID={reasonIds.cancelReasonTitle}
        canReject={reason !== undefined && !isInPendingState}
        onReject={() => reason && reject(reason)}
        ids={reasonIds}
      >
        <Reasons chosen={chosen} onChoose={choose} />
      </Question>
      {(items || form === 'bottomSheet') && (
        <Question
          ref={itemsRef.ref}
          form={form}
          prevModal={reasonsRef}
          titleIntlId={$tk.screens.CancelOrder.outOfStockModalTitle}
          promptIntlId={$tk.screens.CancelOrder.outOfStockModalDescription}
          promptTestID={itemIds.outOfStockDescription}
          canReject={soldOut.length > 0 && !isInPendingState}
          onReject={() => reject('items_out_of_stock')}
          ids={itemIds}
        >
          <CheckboxList items={listDishes(items ?? [])} ticked={soldOut} onChange={setSoldOut} />
        </Question>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  row: { paddingTop: 16, paddingBottom: 15 },
  dialog: { marginTop: -8 },
  bottomSheet: { marginTop: 16 },
  invisible: { opacity: 0 },
});
