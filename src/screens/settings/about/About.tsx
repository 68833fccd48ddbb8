/*
 * Shows which version runs and whether it is still accepted, and lets the user check for a newer
 * one. The button starts the check through useUpdateCheck, and the outcome comes back through the
 * version summary in the store. VersionVerdict reads that summary by itself, so the button and the
 * verdict need no props in common. Landscape and portrait wrap the same content: the first in a
 * narrow column, the second under a header with the button pushed down.
 */
import { useEffect } from 'react';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { logger } from '@/foundation/logger';
import { getCurrentUpdateVersion, getCurrentUpdateVersionForDisplay } from '@/foundation/storage';
import { Symbols } from '@/foundation/texts/Symbols';
import { getLocalizedShortDateTime } from '@/foundation/time/formatting';
import { appInformation } from '@/platform/appInformation';
import { touchables } from '@/platform/touchables';
import { fetchAppVersionDataAsyncAction } from '@/rdx/app/actions';
import { selectAppVersionSummary } from '@/rdx/app/selectors';
import { selectAppLocale } from '@/rdx/locales/slice';
import { checkAndInstallOtaUpdates } from '@/rdx/system/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { useAppDistro } from '@/screens/generic/useAppDistro';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { createPortraitPage } from '../createPortraitPage';
import { VersionCheckingPicture, VersionUpdateRequiredPicture, VersionUpToDatePicture } from './pictures';

const texts = $tk.screens.About;
const ids = $tid.screens.AboutScreen;

/**
 * The keys are also handed to getExtendedTestID for the picture, so renaming one changes what
 * tests have to look for.
 */
const looks = {
  pending: { Picture: VersionCheckingPicture, intlId: texts.checkingForUpdates },
  check: { Picture: VersionUpToDatePicture, intlId: texts.merchantAppLatestVersion },
  warning: { Picture: VersionUpdateRequiredPicture, intlId: texts.updateRequired },
};

/** Whether the platform still accepts this version, according to the last successful check. */
const VersionVerdict = () => {
  // A lastCheck of 0 leaves out the date line. The JSX compares it with 0 instead of testing the
  // number itself, because React Native fails on a bare 0 rendered outside a Text.
  const { requestState, isUpToDate, lastCheck } = useSelector(selectAppVersionSummary);
  const locale = useSelector(selectAppLocale);
  const verdict = isUpToDate ? 'check' : 'warning';
  // Waiting hides the earlier verdict, but a failure does not. With requestState 'failure' and
  // isUpToDate true, the state is 'check': the up-to-date picture stays, and the failure text
  // appears below it.
  const state = requestState === 'waiting' ? 'pending' : verdict;
  const { Picture, intlId } = looks[state];
  return (
    <View style={styles.verdict}>
      <View testID={getExtendedTestID(ids.icon, state)}>
        <Picture />
      </View>
      <Text type="HeadingXS" intlId={intlId} style={[styles.centred, styles.title]} testID={ids.title} />
      {lastCheck > 0 && (
        <Text
          type="BodyMRegular"
          color={Colors.content.secondary}
          intlId={texts.lastChecked}
          intlValues={{ lastCheck: getLocalizedShortDateTime(lastCheck, locale) }}
          style={[styles.centred, styles.detail]}
          testID={ids.lastChecked}
        />
      )}
      {requestState === 'failure' && (
        <Text
          type="BodyMRegular"
          color={Colors.content.dangerPrimary}
          intlId={texts.checkFailed}
          style={[styles.centred, styles.detail]}
        />
      )}
    </View>
  );
};

/** The version details that support asks for. */
const Versions = () => {
  const { config } = useAppServices();
  // All four values fill the placeholders of a single message. Without an over-the-air update
  // version, codepush shows the empty symbol, so the message has no gap.
  const versions = {
    version: config.version,
    codepush: getCurrentUpdateVersionForDisplay() ?? Symbols.empty,
    bundleVersion: appInformation.verboseVersion,
    bundleString: appInformation.buildNumber,
  };
  // The const assertion keeps type as the literal 'BodyMRegular'; without it, the property would
  // widen to string.
  const look = { type: 'BodyMRegular', color: Colors.content.secondary, style: styles.centred } as const;
  // useAppDistro is a hook called within the JSX. That works because this return is reached on
  // every render, so don't put the line under a condition.
  return (
    <>
      <Text {...look} intlId={texts.version} intlValues={versions} testID={ids.version} />
      <Text {...look} intlId={texts.distribution} intlValues={{ distro: useAppDistro() }} testID={ids.distribution} />
    </>
  );
};

const Licenses = () => {
  const { config } = useAppServices();
  // The two parts are joined as they are, so any separator between them has to come from the
  // config.
  const url = config.licensesUrl + config.versionForLicense;
  // openURL rejects when the address can't be opened. The catch logs that and prevents an
  // unhandled rejection; the user sees no message.
  const open = () => Linking.openURL(url).catch((error) => logger.error('Failed to open licenses URL', error));
  return (
    <View style={styles.licenses}>
      <Text type="BodyMRegular" color={Colors.content.secondary} intlId={texts.licenses} />
      <Text type="BodyMRegular" color={Colors.content.tertiary}>
        {': '}
      </Text>
      <touchables.dimming role="link" onPress={open} style={styles.address} testID={ids.licensesUrl}>
        <Text type="BodyMRegular" color={Colors.content.linkPrimary} style={styles.centred}>
          {url}
        </Text>
      </touchables.dimming>
    </View>
  );
};

/**
 * Call this once per page. Every caller gets its own effect, so a second one would log each
 * response twice.
 */
const useUpdateCheck = () => {
  const dispatch = useDispatch();
  const { appLog, config } = useAppServices();
  const { requestState, appVersionState } = useSelector(selectAppVersionSummary);
  // Logs the outcome when the state is 'success', which includes a mount after an earlier
  // successful check. A later check that goes through 'waiting' and succeeds is logged again, even
  // if appVersionState is the same as before.
  useEffect(() => {
    if (requestState === 'success') appLog.versionUpdateResponse(appVersionState);
  }, [appLog, requestState, appVersionState]);
  // Logs the request before it starts the work. Two separate actions follow: one fetches the
  // version data, the other looks for an over-the-air update. isChecking follows only the first,
  // so the button can be enabled again while the second still runs. The log gets an empty string
  // when there is no update version, not the symbol meant for display.
  const check = () => {
    appLog.versionUpdateRequest(config.version, getCurrentUpdateVersion() ?? '');
    dispatch(fetchAppVersionDataAsyncAction.request());
    dispatch(checkAndInstallOtaUpdates({ isManualCheck: true, ageForceUpdateInMs: 0 }));
  };
  return { check, isChecking: requestState === 'waiting' };
};

/** Which version runs, and whether there is a newer one. */
const AboutContent = ({ stickButtonToBottom = false }: { stickButtonToBottom?: boolean }) => {
  const { check, isChecking } = useUpdateCheck();
  return (
    <ScrollView contentContainerStyle={styles.body} testID={ids.view}>
      <VersionVerdict />
      <View style={[styles.versions, stickButtonToBottom && styles.growing]}>
        <Versions />
      </View>
      <Button
        type="Ghost"
        animationType="opacity"
        intlId={texts.checkForUpdates}
        disabled={isChecking}
        contentStyle={[styles.button, isChecking && styles.disabled]}
        testID={ids.checkForUpdatesBtn}
        onPress={check}
      />
      <Licenses />
    </ScrollView>
  );
};

export const AboutLandscape = () => (
  <View style={styles.page}>
    <View style={styles.column}>
      <AboutContent />
    </View>
  </View>
);

/**
 * In portrait the versions block takes the spare height, which moves the button and the licences
 * to the bottom. When the content is taller than the screen there is nothing to spare, and it
 * scrolls.
 */
export const AboutPortrait = createPortraitPage(
  () => (
    <View style={[styles.page, styles.inset]}>
      <AboutContent stickButtonToBottom />
    </View>
  ),
  { intlTitle: texts.title },
);

/**
 * body and growing depend on each other: flexGrow on body stretches the content to at least the
 * height of the scroll view, and growing then claims what is left. The maxWidth of address keeps a
 * long URL within the row, so that it wraps instead of running off the side.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.layer.floor1 },
  column: { flex: 1, width: 312, alignSelf: 'center' },
  inset: { paddingHorizontal: 24 },
  body: { flexGrow: 1, paddingTop: 40, paddingBottom: 24 },
  verdict: { alignItems: 'center' },
  centred: { textAlign: 'center' },
  title: { marginTop: 42 },
  detail: { marginTop: 8 },
  versions: { paddingTop: 40, paddingBottom: 24 },
  growing: { flexGrow: 1 },
  button: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.primary },
  disabled: { color: Colors.content.tertiary },
  licenses: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginTop: 20 },
  address: { maxWidth: '100%' },
});
