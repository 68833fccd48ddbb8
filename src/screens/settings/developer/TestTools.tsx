/*
 * Shows a section of test buttons while the developer settings are enabled, and nothing otherwise.
 * Some buttons dispatch store actions, such as a local notification or a request to open a past
 * order, and others act directly on the logger, the crash reporters or the running app. The Sentry
 * buttons share one helper that waits for the client and turns an error into a dialog. The order
 * form keeps its typed IDs locally and takes its progress and failure from the store.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { logger } from '@/foundation/logger';
import { alertDialog } from '@/platform/alertDialog';
import { crashReporters } from '@/platform/crashReporters';
import type { SentryClient } from '@/platform/crashReporters/contract';
import type { RootState } from '@/rdx/allReducers';
import { navigateToHistoricOrderDetailsAsyncAction } from '@/rdx/orderHistory/actions';
import { selectIsNavigatingToOrderDetails } from '@/rdx/orderHistory/selectors';
import { selectFirstProviderIdWhenLoggedIn } from '@/rdx/provider/selectors';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Text } from '@/uikit/Text/Text';
import { TextInput } from '@/uikit/TextInput/TextInput';
import type { TextInputProps } from '@/uikit/TextInput/TextInputProps';
import { Colors } from '@/uikit/tokens/Colors';
import { SectionDivider } from './SectionDivider';
import { useDeveloperSetting } from './useDeveloperSetting';

/** A field that was never filled in gives NaN, an emptied one 0. */
const toNumber = (text: string | undefined) => (text === undefined ? Number.NaN : Number(text));

/**
 * The placeholder doubles as the accessible label, so a field keeps its name for screen readers
 * once it holds text.
 */
const IdField = (props: Pick<TextInputProps, 'placeholder' | 'value' | 'onChangeText'>) => (
  <TextInput {...props} aria-label={props.placeholder} keyboardType="numeric" placeholderType="native" />
);

const selectHasFailed = ({ orderHistory }: RootState) => orderHistory.navigateToOrderDetailsRequestState === 'failure';

/** Opens any past order by its number. */
const OpenPastOrder = () => {
  const dispatch = useDispatch();
  const ownProviderId = useSelector(selectFirstProviderIdWhenLoggedIn);
  const [providerId, setProviderId] = useState<string>();
  const [orderId, setOrderId] = useState<string>();
  // The state in the store may also be from a request that another page made.
  const [hasRequested, setHasRequested] = useState(false);
  const hasFailed = useSelector(selectHasFailed) && hasRequested;
  // Depends on the ID alone, so typing another provider does not bring the own one back. A later
  // change of the ID does overwrite the field.
  useEffect(() => {
    if (ownProviderId !== undefined) setProviderId(String(ownProviderId));
  }, [ownProviderId]);
  const open = () => {
    const order = { orderId: toNumber(orderId), providerId: toNumber(providerId) };
    // One NaN is enough to stop: order "77" with a provider field that was never filled gives 77
    // and NaN, and no request is made.
    if (Object.values(order).some(Number.isNaN)) return;
    setHasRequested(true);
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

const { title, message } = $tk.notifications.providerOffline;
/**
 * Built once when the module loads, so each press dispatches the same action object. It carries
 * the ids of the texts, not the texts themselves.
 */
const notice = sendLocalPushNotificationAction({ titleIntlId: title, bodyIntlId: message });

/**
 * Runs as a press handler, outside of rendering, where React error boundaries do not catch what is
 * thrown.
 */
const crash = () => {
  throw new Error('Deliberate JS crash test.');
};

/**
 * The client is reached through a promise, so a press acts only after that has settled. A rejected
 * promise, an absent client and an error thrown by the callback all end in the same dialog.
 */
const callSentry = async (act: (sentry: SentryClient) => void) => {
  try {
    const sentry = await crashReporters.sentry;
    // Thrown only to reach the catch below, which shows the reason instead of leaving the press
    // without an effect.
    if (!sentry) throw new Error('Sentry does not run');
    // The callback's result is not awaited, so only what it throws synchronously gets to the
    // dialog.
    act(sentry);
  } catch (error) {
    alertDialog.show(String(error));
  }
};

const crashNatively = () => callSentry((sentry) => sentry.nativeCrash());
const reportException = () => callSentry((sentry) => sentry.captureException(new Error('sentry test error'), {}));

const logError = () => logger.error('Test error Log', { error: new Error('Test exception'), metadata: { foo: 'bar' } });
const logInfo = () => logger.info('Test info Log', { x: 'y' });

/**
 * The type stands before the spread props, so a caller can replace "Danger" with "Primary". The
 * style stands after them, so the margins are the same for each tool.
 */
const Tool = (props: ButtonProps) => <Button type="Danger" {...props} style={styles.tool} />;

/** Triggers events that are rare otherwise, such as crashes. */
export const TestTools = () => {
  const dispatch = useDispatch();
  // Reads the setting through a subscription, so the section comes and goes without a remount.
  // Hooks have to stay above this return, or their number would change between renders.
  if (!useDeveloperSetting(developerSettings.getIsEnabledState)) return null;
  return (
    <>
      <Text type="HeadingXS" style={styles.heading}>
        Test Utilities
      </Text>
      <OpenPastOrder />
      <SectionDivider />
      <Tool type="Primary" onPress={() => dispatch(notice)}>
        Send local push notification
      </Tool>
      <SectionDivider />
      <Tool onPress={crash}>Simulate JS Crash</Tool>
      <SectionDivider />
      <Tool onPress={crashNatively}>Simulate Sentry nativeCrash</Tool>
      <Tool onPress={reportException}>Simulate Sentry captureException</Tool>
      <SectionDivider />
      <Tool onPress={ExitAppUtil.restartApp}>Restart app</Tool>
      <Tool onPress={logError}>Simulate new error log</Tool>
      <Tool type="Primary" onPress={logInfo}>
        Simulate new info log
      </Tool>
      <SectionDivider />
    </>
  );
};

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 24 },
  tool: { marginHorizontal: 24, marginVertical: 12 },
  section: { gap: 12, paddingHorizontal: 24, paddingVertical: 12 },
});
