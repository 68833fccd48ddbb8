import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import { rejectionReasonOptions } from '@/orderEngine/commandTexts';
import { getUniqueOrderItems } from '@/orderEngine/orderParts';
import type { OrderCommand, OrderInfo, RejectReasonData } from '@/rdx/order/types';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem, OptionGroupItemType } from '@/screens/generic/options/OptionGroupItem';
import { type ModalRef, useModalRef } from '@/screens/modals/useModalRef';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { type RejectionForm, RejectionStep } from './RejectionStep';
import { SoldOutItems } from './SoldOutItems';

interface RejectionReasonsProps {
  /** Position of the chosen reason. */
  chosen: number;
  onChoose(position: number): void;
  promptTestID: string;
}

/** The reasons to choose from. The last one leads on to the dishes. */
const RejectionReasons = ({ chosen, onChoose, promptTestID }: RejectionReasonsProps) => (
  <>
    <Text
      type="BodyMRegular"
      color={Colors.content.secondary}
      intlId={$tk.screens.CancelOrder.cancellationReasonTitle}
      testID={promptTestID}
    />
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
  </>
);

/** What the platform wants to know besides the reason: the dishes that it takes off the menu. */
const generateRejectReasonData = (
  reason: ProviderRejectReason,
  menuItemIds: Iterable<number> = [],
): RejectReasonData => {
  if (reason !== 'items_out_of_stock') return {};
  const out_of_stock_requests = Array.from(menuItemIds, (menu_item_id) => ({
    menu_item_id,
    to_status: 'out_of_stock' as const,
    should_schedule_in_stock_transition: true as const,
  }));
  return { out_of_stock_requests };
};

/** A rejected order leaves the list. In portrait, staff are led back there first. */
const makeRejection = (order_id: string, reason: ProviderRejectReason, soldOut: Iterable<number>): OrderCommand => {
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

/** The chosen reason. That dishes are sold out is none yet: it opens the list of the dishes. */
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

const NOTHING: ReadonlySet<number> = new Set();

/** The dishes of an order that staff ticked, by their menu item ids and in the order of the ticks. */
const useOrderItemsSelection = () => {
  const [selection, setSelection] = useState(NOTHING);
  const select = (menuItemId: number, isTicked: boolean) =>
    setSelection((previous) => {
      const others = [...previous].filter((id) => id !== menuItemId);
      return new Set(isTicked ? [...others, menuItemId] : others);
    });
  return { selection, select };
};

interface Props {
  order: OrderInfo;
  form: RejectionForm;
  /** Opens the first question. */
  reasonsRef: ModalRef;
  runAction(command: OrderCommand): void;
}

const { RejectOrder, OutOfStockItems } = $tid.components;

/** Asks why an order is rejected and then, perhaps, which of its dishes are sold out. */
export const Rejection = ({ order, form, reasonsRef, runAction }: Props) => {
  const itemsRef = useModalRef();
  const { selection, select } = useOrderItemsSelection();
  const items = useMemo(() => getUniqueOrderItems(order), [order]);
  const openItems = () => {
    itemsRef.open();
    reasonsRef.close();
  };
  const { chosen, reason, choose, reset } = useRejectionReason(openItems);
  const reject = (because: ProviderRejectReason) => {
    itemsRef.close();
    reasonsRef.close();
    runAction(makeRejection(order.full_order_id, because, selection));
  };
  const reasonIds = RejectOrder[form];
  const itemIds = OutOfStockItems[form];
  return (
    <>
      <RejectionStep
        ref={reasonsRef.ref}
        form={form}
        onOpen={reset}
        titleIntlId={$tk.screens.Reject.title}
        canReject={reason !== undefined}
        onReject={() => reason && reject(reason)}
        ids={reasonIds}
      >
        <RejectionReasons chosen={chosen} onChoose={choose} promptTestID={reasonIds.cancelReasonTitle} />
      </RejectionStep>
      {(items || form === 'bottomSheet') && (
        <RejectionStep
          ref={itemsRef.ref}
          form={form}
          prevModal={reasonsRef}
          titleIntlId={$tk.screens.CancelOrder.outOfStockModalTitle}
          canReject={selection.size > 0}
          onReject={() => reject('items_out_of_stock')}
          ids={itemIds}
        >
          <SoldOutItems {...{ items, selection }} onSelect={select} promptTestID={itemIds.outOfStockDescription} />
        </RejectionStep>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  row: { paddingTop: 16, paddingBottom: 15 },
});
