import { act } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { setShowNewAccountDialogAction } from '@/rdx/accountRecovery/slice';
import { hidePaymentConfirmationDialogAction, showOwnDeliveryPaymentConfirmationDialogAction } from '@/rdx/cash/slice';
import { checkHiddenItemsReminderAction, checkOutOfStockReminderAction } from '@/rdx/menuManagement/actions';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';
import { makeOrderInfo } from '@/rdx/order/testing/orders';
import { renderInApp } from '../testing/renderInApp';
import { HomeFrame, homeOverlays } from './createHomeNavigator';

const start = () => {
  const { store, UNSAFE_queryAllByType: findAll } = renderInApp(<HomeFrame />, (dispatch) =>
    dispatch(fetchOrdersAsyncAction.success({ ordersMap: { a: makeOrderInfo({ full_order_id: 'a' }) } })),
  );
  const names = new Map<ComponentType, string>(homeOverlays.map(({ Dialog }) => [Dialog, Dialog.name]));
  return {
    store,
    dispatch: (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action)),
    getDialogs: () => [...names].filter(([Dialog]) => findAll(Dialog).length > 0).map(([, name]) => name),
  };
};

test('only the first of several due dialogs is shown, and the next one after it', () => {
  const { dispatch, getDialogs } = start();
  expect(getDialogs()).toEqual([]);
  dispatch(showOwnDeliveryPaymentConfirmationDialogAction({ orderId: 'a' }));
  dispatch(setShowNewAccountDialogAction({ shouldShowNewAccountDialog: true }));
  expect(getDialogs()).toEqual(['NewAccountDialog']);
  dispatch(setShowNewAccountDialogAction({ shouldShowNewAccountDialog: false }));
  expect(getDialogs()).toEqual(['OwnDeliveryPaymentConfirmationDialog']);
  dispatch(hidePaymentConfirmationDialogAction());
  expect(getDialogs()).toEqual([]);
});

test('the menu reminders are checked once after each render', () => {
  const { store, dispatch } = start();
  const checks = [checkOutOfStockReminderAction(), checkHiddenItemsReminderAction()];
  expect(store.actions.splice(0).slice(1)).toEqual(checks);
  const change = setShowNewAccountDialogAction({ shouldShowNewAccountDialog: true });
  dispatch(change);
  expect(store.actions.splice(0)).toEqual([change, ...checks]);
});
