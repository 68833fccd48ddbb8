import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { printOrderReceiptAsyncAction, selectPrintingRequestState } from '@/rdx/printer/slice';
import { Layout } from '@/screens/generic/Layout';
import { Button } from '@/uikit/Button/Button';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

/** Creating a receipt blocks the app for a moment. The delay lets the spinner show first. */
const DELAY_IN_MS = 100;

interface Props {
  orderId: string;
  disabled?: boolean;
  theme?: 'light' | 'dark';
}

/** The printer takes one job at a time, so all print buttons are busy while anything is being printed. */
const usePrinting = (orderId: string) => {
  const dispatch = useDispatch();
  const requestState = useSelector(selectPrintingRequestState);
  const [isAboutToPrint, setIsAboutToPrint] = useState(false);
  const print = () => {
    setIsAboutToPrint(true);
    setTimeout(() => {
      dispatch(printOrderReceiptAsyncAction.request({ orderId }));
      setIsAboutToPrint(false);
    }, DELAY_IN_MS);
  };
  return { isPrinting: isAboutToPrint || requestState === 'waiting', print };
};

export const PrintButton = memo(function PrintButton({ orderId, disabled, theme = 'light' }: Props) {
  const { isPrinting, print } = usePrinting(orderId);
  return (
    <Button
      type="Secondary"
      animationType="opacity"
      aria-label={useIntlMessage($tk.screens.PrinterDiscovery.title)}
      aria-busy={isPrinting}
      disabled={disabled}
      hitSlop={Layout.touchableIconHitSlop}
      onPress={isPrinting ? undefined : print}
      iconName={isPrinting ? undefined : 'print'}
      iconSize={22}
      style={styles[theme]}
      contentStyle={styles.content}
      testID="print-order-receipt"
    >
      {isPrinting && <Spinner size={22} />}
    </Button>
  );
});

const styles = StyleSheet.create({
  light: { width: 64, height: 56, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
  dark: { width: 44, height: 44, borderRadius: 50, backgroundColor: Colors.bg.neutralSecondary },
  content: { width: 44, height: 44, padding: 0, borderRadius: 50, backgroundColor: Colors.transparent },
});
