/*
 * Joins the printing switches with the search for printers, without a frame or title, so that
 * either layout can wrap it. The state of printing comes from the store and decides three things:
 * whether a search starts at mount, whether the other switches are enabled, and whether the
 * printer content is there at all.
 */
import { useCallback } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { selectIsPrintingEnabledInSettings, startPrintersDiscoveryAsyncAction } from '@/rdx/printer/slice';
import { PrinterDiscoveryContent } from './PrinterDiscoveryContent';
import {
  AutomaticPrintingToggle,
  CategoryNamePrintingToggle,
  OptionPrefixToggle,
  PrinterDiscoveryToggle,
} from './printerToggles';

/** How receipts print, and on which printer. The search for printers starts as soon as this shows. */
export const PrinterSettingsContent = () => {
  const dispatch = useDispatch();
  const isPrintingOn = useSelector(selectIsPrintingEnabledInSettings);
  // The retry in the printer content dispatches the same request as the mount does.
  const findPrinters = useCallback(() => void dispatch(startPrintersDiscoveryAsyncAction.request()), [dispatch]);
  // Checked at mount alone; switching printing on later doesn't come through here.
  useMount(() => {
    if (isPrintingOn) findPrinters();
  });
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <PrinterDiscoveryToggle />
      <AutomaticPrintingToggle isDisabled={!isPrintingOn} />
      <CategoryNamePrintingToggle isDisabled={!isPrintingOn} />
      <OptionPrefixToggle isDisabled={!isPrintingOn} />
      {isPrintingOn && <PrinterDiscoveryContent onRetry={findPrinters} />}
    </ScrollView>
  );
};

const styles = StyleSheet.create({ content: { flexGrow: 1, paddingHorizontal: 24, paddingBottom: 24 } });
