/*
 * Turns the state of the printer search into one of three views: a spinner while it runs, an error
 * if it failed or found nothing, and otherwise the printers to choose from. It does not start a
 * search itself; the button in the last two views calls onRetry. Choosing a printer dispatches its
 * identifier, and the marked row comes back from the store.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { PrinterInfo } from '@/printing/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import {
  selectActivePrinter,
  selectDiscoveredPrinters,
  selectDiscoveryPrintersFailureReason,
  selectDiscoveryPrintersRequestState,
  setActivePrinterByIdAction,
} from '@/rdx/printer/slice';
import { GenericError } from '@/screens/generic/GenericError';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem } from '@/screens/generic/options/OptionGroupItem';
import { Separator } from '@/screens/generic/options/Separator';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Button } from '@/uikit/Button/Button';
import { Icon } from '@/uikit/Icon/Icon';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const ids = $tid.screens.PrinterScreen.discoveryContent;

/** The heading is a warning until a printer is chosen, because nothing else says that no receipts are printed. */
const Heading = ({ isChoiceDue }: { isChoiceDue: boolean }) => (
  <View style={styles.heading}>
    {isChoiceDue && <Icon name="alert" size={24} color={Colors.content.dangerPrimary} />}
    <Text
      type="HeadingXS"
      color={isChoiceDue ? Colors.content.dangerPrimary : undefined}
      intlId={$tk.screens.PrinterDiscovery.printers}
      testID={ids.printersTitle}
    />
  </View>
);

/** The printers that were found. Receipts go to the chosen one. */
const PrinterChoice = ({ printers }: { printers: PrinterInfo[] }) => {
  const dispatch = useDispatch();
  // Read separately from the printers found, so it may name one that is not among them.
  const chosen = useSelector(selectActivePrinter)?.identifier;
  // With B active and only A and C found, some yields false and the heading warns although a
  // printer is active. With none active the heading warns too, and selectedIndex is null.
  return (
    <View>
      <Heading isChoiceDue={!printers.some(({ identifier }) => identifier === chosen)} />
      <OptionGroup
        selectedIndex={chosen ?? null}
        onChange={(identifier) => dispatch(setActivePrinterByIdAction(identifier))}
        itemStyle={styles.row}
        useSeparator
      >
        {printers.map(({ identifier, name }) => (
          <OptionGroupItem
            key={identifier}
            index={identifier}
            title={name}
            textType="BodyMRegular"
            testID={getExtendedTestID(ids.printer, identifier)}
            reversed
            takesEffectAtOnce
          />
        ))}
      </OptionGroup>
      <Separator />
    </View>
  );
};

const texts = $tk.screens.PrinterDiscovery;

const Searching = () => (
  <View style={styles.searching} testID={ids.waiting}>
    <Spinner size={24} />
    <Text type="BodyMRegular" intlId={texts.searching} />
  </View>
);

/** The result of the last search for printers. */
export const PrinterDiscoveryContent = ({ onRetry }: { onRetry(): void }) => {
  const requestState = useSelector(selectDiscoveryPrintersRequestState);
  const printers = useSelector(selectDiscoveredPrinters);
  const failureReason = useSelector(selectDiscoveryPrintersFailureReason);
  const isLandscape = useIsAppContentOrientationLandscape();
  // Stands after the hooks, which have to run on every render in the same order. Printers from an
  // earlier search stay hidden while a new one is under way.
  if (requestState === 'waiting') return <Searching />;
  // One element for both the error and the list, so a search can be repeated from either.
  const refreshButton = (
    <Button
      type="Secondary"
      intlId={$tk.global.actions.refresh}
      testID={ids.retryBtn}
      onPress={onRetry}
      style={isLandscape ? styles.narrowButton : styles.wideButton}
    />
  );
  // After a failure the printers are from an earlier search, and may no longer be available.
  if (requestState === 'failure' || printers.length === 0) {
    // A search that succeeds without finding a printer ends here too. There may be no failure
    // reason then: null becomes undefined, and no description is passed.
    return (
      <GenericError
        intlIdTitle={texts.noPrinters}
        description={failureReason ?? undefined}
        style={styles.failure}
        testID={ids.failure}
      >
        {refreshButton}
      </GenericError>
    );
  }
  // The fragment adds no view of its own, so the button is a direct child of the caller's
  // container. Its marginTop auto needs that to take up the free height there; once none is left,
  // paddingTop still keeps 24 between the list and the button.
  return (
    <>
      <PrinterChoice printers={printers} />
      {refreshButton}
    </>
  );
};

const styles = StyleSheet.create({
  searching: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 24 },
  failure: { paddingTop: 32 },
  narrowButton: { width: 312, paddingTop: 24 },
  // At the bottom of the page, as long as the printers leave room.
  wideButton: { alignSelf: 'stretch', marginTop: 'auto', paddingTop: 24 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingTop: 32, paddingBottom: 8 },
  row: { paddingVertical: 16 },
});
