import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import {
  selectDiscoveredPrinters,
  selectDiscoveryPrintersFailureReason,
  selectDiscoveryPrintersRequestState,
} from '@/rdx/printer/slice';
import { GenericError } from '@/screens/generic/GenericError';
import { Button } from '@/uikit/Button/Button';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { PrinterChoice } from './PrinterChoice';

const ids = $tid.screens.PrinterScreen.discoveryContent;
const texts = $tk.screens.PrinterDiscovery;

const Searching = () => (
  <View style={styles.searching} testID={ids.waiting}>
    <Spinner size={24} />
    <Text type="BodyMRegular" intlId={texts.searching} />
  </View>
);

/** What the last search for printers came to. */
export const PrinterDiscoveryContent = ({ onRetry }: { onRetry(): void }) => {
  const requestState = useSelector(selectDiscoveryPrintersRequestState);
  const printers = useSelector(selectDiscoveredPrinters);
  const failureReason = useSelector(selectDiscoveryPrintersFailureReason);
  const isLandscape = useIsAppContentOrientationLandscape();
  if (requestState === 'waiting') return <Searching />;
  const refreshButton = (
    <Button
      type="Secondary"
      intlId={$tk.global.actions.refresh}
      testID={ids.retryBtn}
      onPress={onRetry}
      style={isLandscape ? styles.narrowButton : styles.wideButton}
    />
  );
  // Printers of an earlier search may be gone by now.
  if (requestState === 'failure' || printers.length === 0) {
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
});
