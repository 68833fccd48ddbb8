/*
 * Puts four switches and the list of found printers on one scrolling page, used for both layouts.
 * The switch for printing governs the rest: while it is off, the other three are disabled, the
 * printer list is gone and opening the page starts no search. Switches and page share nothing but
 * the store, so a press on the first one reaches the others through the selector.
 */
import { useCallback } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import {
  selectIsAutomaticPrintingEnabledInSettings,
  selectIsCategoryNamePrintingEnabledInSettings,
  selectIsOptionPrefixEnabledInSettings,
  selectIsPrintingEnabledInSettings,
  setAutomaticPrintingEnabledInSettingsAction,
  setCategoryNamePrintingEnabledInSettingsAction,
  setOptionPrefixEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
  startPrintersDiscoveryAsyncAction,
} from '@/rdx/printer/slice';
import { createPortraitPage } from '../createPortraitPage';
import { createSettingToggle } from '../createSettingToggle';
import { PrinterDiscoveryContent } from './PrinterDiscoveryContent';

const labels = $tk.screens.PrinterDiscovery;
const ids = $tid.screens.PrinterScreen;

/**
 * Made once at module level: a component created during a render would be a new type each time,
 * and React would remount it.
 */
const PrinterDiscoveryToggle = createSettingToggle(
  { select: selectIsPrintingEnabledInSettings, set: setPrintingEnabledInSettingsAction },
  { intlId: labels.enable, testID: ids.toggle, shouldWrapText: true },
);

const AutomaticPrintingToggle = createSettingToggle(
  { select: selectIsAutomaticPrintingEnabledInSettings, set: setAutomaticPrintingEnabledInSettingsAction },
  { intlId: labels.enableAutomaticPrinting, testID: ids.automaticPrinting, shouldWrapText: true },
);

const CategoryNamePrintingToggle = createSettingToggle(
  { select: selectIsCategoryNamePrintingEnabledInSettings, set: setCategoryNamePrintingEnabledInSettingsAction },
  { intlId: labels.enableCategoryPrinting, testID: ids.categoryNamePrinting, shouldWrapText: true },
);

/**
 * The '>' fills the prefix placeholder of the label, and has no effect on what is printed.
 */
const OptionPrefixToggle = createSettingToggle(
  { select: selectIsOptionPrefixEnabledInSettings, set: setOptionPrefixEnabledInSettingsAction },
  { intlId: labels.enableOptionPrefix, intlValues: { prefix: '>' }, testID: ids.optionPrefix, shouldWrapText: true },
);

/** The settings for receipts, and the choice of the printer. The search for printers starts when the page opens. */
export const PrinterSettingsLandscape = () => {
  const dispatch = useDispatch();
  const isPrintingOn = useSelector(selectIsPrintingEnabledInSettings);
  // Serves both the search at mount and the retry button, so the two can't drift apart. void drops
  // the dispatched action, leaving a callback that returns nothing.
  const findPrinters = useCallback(() => void dispatch(startPrintersDiscoveryAsyncAction.request()), [dispatch]);
  // Looks at the switch as it is when the page opens. Turning printing on later doesn't run this
  // again.
  useMount(() => {
    if (isPrintingOn) findPrinters();
  });
  // The three dependent switches stay visible but disabled, whereas the printer content unmounts
  // and loses any local state when printing goes off.
  return (
    <ScrollView contentContainerStyle={styles.content} testID={ids.view}>
      <PrinterDiscoveryToggle />
      <AutomaticPrintingToggle isDisabled={!isPrintingOn} />
      <CategoryNamePrintingToggle isDisabled={!isPrintingOn} />
      <OptionPrefixToggle isDisabled={!isPrintingOn} />
      {isPrintingOn && <PrinterDiscoveryContent onRetry={findPrinters} />}
    </ScrollView>
  );
};

/**
 * The landscape page itself is the body, so a change to it shows in both layouts.
 */
export const PrinterSettingsPortrait = createPortraitPage(PrinterSettingsLandscape, {
  intlTitle: labels.title,
  backBtnTestID: $tid.navigation.printerBackBtn,
});

/**
 * flexGrow lets short content fill the height, while longer content can still grow past it and
 * scroll.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: 24, paddingBottom: 24 },
});
