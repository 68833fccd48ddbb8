import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { navigateToHistoricOrderDetailsAsyncAction } from '@/rdx/orderHistory/actions';
import { selectIsNavigatingToOrderDetails } from '@/rdx/orderHistory/selectors';
import { selectFirstProviderIdWhenLoggedIn } from '@/rdx/provider/selectors';
import { Button } from '@/uikit/Button/Button';
import { TextInput } from '@/uikit/TextInput/TextInput';
import type { TextInputProps } from '@/uikit/TextInput/TextInputProps';

/** A field that was never filled gives no number, an emptied one 0. */
const toNumber = (text: string | undefined) => (text === undefined ? Number.NaN : Number(text));

const IdField = (props: Pick<TextInputProps, 'placeholder' | 'value' | 'onChangeText'>) => (
  <TextInput {...props} aria-label={props.placeholder} keyboardType="numeric" placeholderType="native" />
);

/** Opens any order of the past by its number. */
export const OpenPastOrder = () => {
  const dispatch = useDispatch();
  const ownProviderId = useSelector(selectFirstProviderIdWhenLoggedIn);
  const [providerId, setProviderId] = useState<string>();
  const [orderId, setOrderId] = useState<string>();
  useEffect(() => {
    if (ownProviderId !== undefined) setProviderId(String(ownProviderId));
  }, [ownProviderId]);
  const open = () => {
    const order = { orderId: toNumber(orderId), providerId: toNumber(providerId) };
    if (Object.values(order).some(Number.isNaN)) return;
    dispatch(navigateToHistoricOrderDetailsAsyncAction.request(order));
  };
  return (
    <View style={styles.section}>
      <IdField placeholder="Provider ID" value={providerId ?? ''} onChangeText={setProviderId} />
      <IdField placeholder="Order ID" value={orderId ?? ''} onChangeText={setOrderId} />
      <Button pending={useSelector(selectIsNavigatingToOrderDetails)} onPress={open}>
        Navigate to Order Details in History
      </Button>
    </View>
  );
};

const styles = StyleSheet.create({ section: { gap: 12, paddingHorizontal: 24, paddingVertical: 12 } });
