import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { logger } from '@/foundation/logger';
import { alertDialog } from '@/platform/alertDialog';
import { crashReporters } from '@/platform/crashReporters';
import type { SentryClient } from '@/platform/crashReporters/contract';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Text } from '@/uikit/Text/Text';
import { OpenPastOrder } from './OpenPastOrder';
import { SectionDivider } from './SectionDivider';
import { useDeveloperSetting } from './useDeveloperSetting';

const { title, message } = $tk.notifications.providerOffline;
const notice = sendLocalPushNotificationAction({ titleIntlId: title, bodyIntlId: message });

const crash = () => {
  throw new Error('Deliberate JS crash test.');
};

const askSentry = async (act: (sentry: SentryClient) => void) => {
  try {
    const sentry = await crashReporters.sentry;
    if (!sentry) throw new Error('Sentry does not run');
    act(sentry);
  } catch (error) {
    alertDialog.show(String(error));
  }
};

const crashNatively = () => askSentry((sentry) => sentry.nativeCrash());
const reportException = () => askSentry((sentry) => sentry.captureException(new Error('sentry test error'), {}));

const logError = () => logger.error('Test error Log', { error: new Error('Test exception'), metadata: { foo: 'bar' } });
const logInfo = () => logger.info('Test info Log', { x: 'y' });

const Tool = (props: ButtonProps) => <Button type="Danger" {...props} style={styles.tool} />;

/** Makes the app do what is otherwise rare. */
export const TestTools = () => {
  const dispatch = useDispatch();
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
});
