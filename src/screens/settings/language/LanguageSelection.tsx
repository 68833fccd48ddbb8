/*
 * Lists the available languages and saves the chosen one both on the device and in the account.
 * The page requests the list when it mounts, and a choice dispatches two separate requests whose
 * states come back through selectors. Those states are combined into one busy flag, which lays a
 * spinner over the content, and one failure flag, which adds a warning above it. The portrait page
 * wraps the same component, so both layouts behave alike.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { FocusArea } from '@/platform/focusArea';
import {
  fetchLocalesAsyncAction,
  selectAppLocale,
  selectAppLocaleSettingState,
  selectLocales,
  selectLocalesFetchingState,
  setAppLocaleAsyncAction,
} from '@/rdx/locales/slice';
import { setProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectIsProviderProfileLoading, selectProviderProfileSettingState } from '@/rdx/provider/selectors/infos';
import { GenericError } from '@/screens/generic/GenericError';
import { OverlaySpinner } from '@/screens/generic/OverlaySpinner';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem } from '@/screens/generic/options/OptionGroupItem';
import { Button } from '@/uikit/Button/Button';
import { InfoBox } from '@/uikit/InfoBox/InfoBox';
import { Colors } from '@/uikit/tokens/Colors';
import { createPortraitPage } from '../createPortraitPage';

/**
 * Changes the language of this device and of the account. At the next start the account's language takes precedence, so
 * both have to be saved. Only changes made on this page show a spinner or an error.
 */
const useSetLocale = () => {
  const dispatch = useDispatch();
  // Is never set back while the page is mounted. Until the first choice, a failure left in the
  // store by an earlier save stays hidden.
  const [hasChosen, setHasChosen] = useState(false);
  // The two saves finish independently and in either order. With "waiting" and "failure" the page
  // both waits and has failed, and the spinner lies over the warning until the other save ends.
  const states = [useSelector(selectAppLocaleSettingState), useSelector(selectProviderProfileSettingState)];
  const isReloading = useSelector(selectIsProviderProfileLoading);
  const handleSetLocale = (locale: string) => {
    setHasChosen(true);
    dispatch(setAppLocaleAsyncAction.request({ appLocale: locale }));
    dispatch(setProviderProfileAsyncAction.request({ locale }));
  };
  // The reload of the profile counts as waiting too, so the spinner does not have to vanish
  // between a finished save and a reload that is already running.
  return {
    handleSetLocale,
    isWaiting: hasChosen && (isReloading || states.includes('waiting')),
    hasFailed: hasChosen && states.includes('failure'),
  };
};

const texts = $tk.screens.LanguageSelector;

/**
 * Takes the place of the list when the languages could not be loaded. Retrying repeats the request
 * that was made on mount.
 */
const LoadingError = ({ onPressRetry }: { onPressRetry(): void }) => (
  <GenericError intlIdTitle={texts.localesLoadingError} style={styles.error}>
    <Button
      type="Secondary"
      intlId={$tk.global.actions.retry}
      iconName="refresh"
      onPress={onPressRetry}
      style={styles.retry}
    />
  </GenericError>
);

const Languages = ({ onSetLocale }: { onSetLocale(locale: string): void }) => {
  // The platform may list a language twice, which would give two rows the same key.
  const byTag = new Map(useSelector(selectLocales).map(({ locale, name }) => [locale, name]));
  // The tag serves as key and as index, so the group can compare it with the app's locale and hand
  // it to the handler as the new locale. For a repeated tag the Map keeps the first position and
  // the last name: et-EE as "Estonian" and then "Eesti" gives one row, "Eesti". Without a known
  // locale the selected index is null.
  return (
    <OptionGroup
      selectedIndex={useSelector(selectAppLocale) ?? null}
      onChange={onSetLocale}
      itemStyle={styles.row}
      useSeparator
    >
      {[...byTag].map(([locale, name]) => (
        <OptionGroupItem
          key={locale}
          index={locale}
          title={name}
          textType="BodyMRegular"
          testID={`locale-${locale}`}
          reversed
          takesEffectAtOnce
        />
      ))}
    </OptionGroup>
  );
};

/** The languages that the platform offers. */
export const LanguageSelectionLandscape = () => {
  const dispatch = useDispatch();
  const fetchingState = useSelector(selectLocalesFetchingState);
  const isProfileLoading = useSelector(selectIsProviderProfileLoading);
  const { isWaiting, hasFailed, handleSetLocale } = useSetLocale();
  // Shared by the mount and the retry button. The void drops the dispatched action, so the
  // function returns nothing.
  const fetchLocales = () => void dispatch(fetchLocalesAsyncAction.request());
  useMount(fetchLocales);

  // Any one of the three is enough to cover the page. A loading profile does so even when no
  // language was chosen here, unlike the saves, which count only after a choice. While busy, the
  // focus area is closed as well.
  const isBusy = fetchingState === 'waiting' || isProfileLoading || isWaiting;
  return (
    <View style={styles.page}>
      {/* The content stays mounted below the spinner, so that the list keeps its scroll position. */}
      <FocusArea isOpen={!isBusy} style={styles.content}>
        {hasFailed && (
          <View style={styles.notice}>
            <InfoBox type="warning" messageIntlId={texts.savingError} />
          </View>
        )}
        {fetchingState === 'failure' ? (
          <LoadingError onPressRetry={fetchLocales} />
        ) : (
          <ScrollView contentContainerStyle={styles.list} testID={$tid.screens.SettingsScreen.language.scrollView}>
            <Languages onSetLocale={handleSetLocale} />
          </ScrollView>
        )}
      </FocusArea>
      {isBusy && <OverlaySpinner backgroundColor={Colors.layer.floor1} spinnerSize={48} />}
    </View>
  );
};

/**
 * Created once at module level, which keeps the component's identity stable between renders.
 * Creating it during a render would remount the page and lose its state.
 */
export const LanguageSelectionPortrait = createPortraitPage(LanguageSelectionLandscape, {
  intlTitle: texts.title,
  backBtnTestID: $tid.navigation.languageBackBtn,
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.layer.floor1 },
  content: { flex: 1 },
  notice: { paddingHorizontal: 24, paddingTop: 16 },
  list: { paddingHorizontal: 24, paddingVertical: 9 },
  row: { paddingVertical: 15 },
  error: { marginVertical: 56 },
  retry: { width: 304, marginTop: 24 },
});
