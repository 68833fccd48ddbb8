/*
 * Turns the version summary in the store into a picture, a headline and up to two lines of detail.
 * It takes no props and starts no check itself; it renders again when the summary or the locale
 * changes. One state picks the picture, the headline and the test ID together, so these three
 * can't disagree.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getLocalizedShortDateTime } from '@/foundation/time/formatting';
import { selectAppVersionSummary } from '@/rdx/app/selectors';
import { selectAppLocale } from '@/rdx/locales/slice';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { VersionCheckingPicture, VersionUpdateRequiredPicture, VersionUpToDatePicture } from './pictures';

const texts = $tk.screens.About;
const ids = $tid.screens.AboutScreen;

/**
 * Holds one look for each value that state can take. A new state needs an entry here, or the
 * destructuring of looks[state] fails.
 */
const looks = {
  pending: { Picture: VersionCheckingPicture, intlId: texts.checkingForUpdates },
  check: { Picture: VersionUpToDatePicture, intlId: texts.merchantAppLatestVersion },
  warning: { Picture: VersionUpdateRequiredPicture, intlId: texts.updateRequired },
};

/** Whether the platform still accepts this version, as of the last check that got an answer. */
export const VersionVerdict = () => {
  // lastCheck counts as a time only above 0; at 0 the line with the date is left out.
  const { requestState, isUpToDate, lastCheck } = useSelector(selectAppVersionSummary);
  const locale = useSelector(selectAppLocale);
  const verdict = isUpToDate ? 'check' : 'warning';
  // 'waiting' wins over the verdict. Any other request state, a failure included, falls back to
  // isUpToDate: after a failed check with isUpToDate false, the warning stays and the failure text
  // is added.
  const state = requestState === 'waiting' ? 'pending' : verdict;
  const { Picture, intlId } = looks[state];
  return (
    <View style={styles.column}>
      <View testID={getExtendedTestID(ids.icon, state)}>
        <Picture />
      </View>
      <Text type="HeadingXS" intlId={intlId} style={[styles.text, styles.title]} testID={ids.title} />
      {lastCheck > 0 && (
        <Text
          type="BodyMRegular"
          color={Colors.content.secondary}
          intlId={texts.lastChecked}
          intlValues={{ lastCheck: getLocalizedShortDateTime(lastCheck, locale) }}
          style={[styles.text, styles.detail]}
          testID={ids.lastChecked}
        />
      )}
      {requestState === 'failure' && (
        <Text
          type="BodyMRegular"
          color={Colors.content.dangerPrimary}
          intlId={texts.checkFailed}
          style={[styles.text, styles.detail]}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  text: { textAlign: 'center' },
  title: { marginTop: 42 },
  detail: { marginTop: 8 },
});
