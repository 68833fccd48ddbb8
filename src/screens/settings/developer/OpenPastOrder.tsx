/*
 * Draws a small form that asks the store to open the details of a past order. The typed texts live
 * in local state, while progress and failure are read from the order history state, so a press
 * dispatches one request and the form then reflects what the store reports. The provider field is
 * filled from the logged-in provider as soon as that ID is known.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { navigateToHistoricOrderDetailsAsyncAction } from '@/rdx/orderHistory/actions';
import { selectIsNavigatingToOrderDetails } from '@/rdx/orderHistory/selectors';
import { selectFirstProviderIdWhenLoggedIn } from '@/rdx/provider/selectors';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { TextInput } from '@/uikit/TextInput/TextInput';
import type { TextInputProps } from '@/uikit/TextInput/TextInputProps';
import { Colors } from '@/uikit/tokens/Colors';

/** A field that was never filled gives no number, an emptied one 0. */
const toNumber = (text: string | undefined) => (text === undefined ? Number.NaN : Number(text));

const IdField = (props: Pick<TextInputProps, 'placeholder' | 'value' | 'onChangeText'>) => (
  <TextInput {...props} aria-label={props.placeholder} keyboardType="numeric" placeholderType="native" />
);

const selectHasFailed = ({ orderHistory }: RootState) => orderHistory.navigateToOrderDetailsRequestState === 'failure';

/** Opens any order of the past by its number. */
export const OpenPastOrder = () => {
  const dispatch = useDispatch();
  const ownProviderId = useSelector(selectFirstProviderIdWhenLoggedIn);
  const [providerId, setProviderId] = useState<string>();
  const [orderId, setOrderId] = useState<string>();
  // What failed elsewhere is no matter of this page.
  const [hasAsked, setHasAsked] = useState(false);
  // The selector comes first because a hook placed behind && would be skipped in some renders.
  const hasFailed = useSelector(selectHasFailed) && hasAsked;
  // Runs again when the ID changes, so one that arrives after mounting still fills the field,
  // replacing what was typed there. An undefined ID leaves the text alone.
  useEffect(() => {
    if (ownProviderId !== undefined) setProviderId(String(ownProviderId));
  }, [ownProviderId]);
  const open = () => {
    const order = { orderId: toNumber(orderId), providerId: toNumber(providerId) };
    // Nothing is dispatched while a field is unfilled or holds no number: "12a" gives NaN and
    // stops here, "12" goes on as 12.
    if (Object.values(order).some(Number.isNaN)) return;
    setHasAsked(true);
    dispatch(navigateToHistoricOrderDetailsAsyncAction.request(order));
  };
  return (
    <View style={styles.section}>
      <IdField placeholder="Provider ID" value={providerId ?? ''} onChangeText={setProviderId} />
      <IdField placeholder="Order ID" value={orderId ?? ''} onChangeText={setOrderId} />
      <Button pending={useSelector(selectIsNavigatingToOrderDetails)} onPress={open}>
        Navigate to Order Details in History
      </Button>
      {hasFailed && (
        <Text type="BodyMRegular" color={Colors.content.dangerPrimary}>
          This order could not be opened
        </Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({ section: { gap: 12, paddingHorizontal: 24, paddingVertical: 12 } });
