/*
 * Lays out the developer page: test tools and settings in a scroll view, with Reset and Apply
 * fixed below. The test tools stand outside the body, so they are there even when the settings are
 * off or failed to load. The body and the footer share no props; both read developerSettings
 * through useDeveloperSetting, so an edit in the body updates the Apply button at once.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { isBaseUrl } from '@/services/developerSettings/DeveloperSettingsService';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { HOST } from '@/services/developerSettings/types';
import { Button } from '@/uikit/Button/Button';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { Toggle } from '@/uikit/Toggle/Toggle';
import { Colors } from '@/uikit/tokens/Colors';
import { createPortraitPage } from '../createPortraitPage';
import { ChooseHost } from './ChooseHost';
import { FeatureFlags } from './FeatureFlags';
import { SectionDivider } from './SectionDivider';
import { TestTools } from './TestTools';
import { useDeveloperSetting } from './useDeveloperSetting';

/**
 * Serves as the visible label and as the accessible name of the toggle, by which the tests find
 * it.
 */
const ENABLE = 'Enable developer settings';

/** Points this device at another platform and overrides its feature flags. */
const DeveloperSettingsBody = () => {
  // 'idle' means still loading and shows the spinner; any state other than 'idle' and 'success'
  // shows the error text. The controls appear only after success.
  const state = useDeveloperSetting(developerSettings.getInitializationState);
  const isEnabled = useDeveloperSetting(developerSettings.getIsEnabledState);
  if (state !== 'success') {
    return (
      <CenteringContainer style={styles.notice}>
        {state === 'idle' ? (
          <Spinner />
        ) : (
          <Text type="HeadingS">Something went wrong, can not initialize developer settings</Text>
        )}
      </CenteringContainer>
    );
  }
  // The host and the flags are mounted only while the settings are on, so switching off also
  // discards what those sections hold in local state, such as a host awaiting confirmation.
  return (
    <>
      <View style={styles.row}>
        <Text type="BodyLRegular" style={styles.label}>
          {ENABLE}
        </Text>
        <Toggle aria-label={ENABLE} value={isEnabled} onValueChange={developerSettings.setIsEnabledState} />
      </View>
      <SectionDivider />
      {isEnabled && (
        <>
          <ChooseHost />
          <SectionDivider />
          <FeatureFlags />
        </>
      )}
    </>
  );
};

/** Both buttons log out and restart the app. Changes to the settings only take effect then. */
const DeveloperSettingsFooter = () => {
  const isEnabled = useDeveloperSetting(developerSettings.getIsEnabledState);
  const host = useDeveloperSetting(developerSettings.getHost);
  const address = useDeveloperSetting(developerSettings.getCustomBaseUrl);
  // The address matters only if it would be used. With the settings on, a custom host and an
  // address that isBaseUrl rejects, Apply is disabled; with the settings off or another host, the
  // same address blocks nothing. Reset stays available in each case.
  const isAddressInvalid = isEnabled && host === HOST.custom && !isBaseUrl(address);
  // The handlers are passed without their object, so resetChanges and applyChanges must not rely
  // on being called as its methods.
  return (
    <View style={styles.footer}>
      <Button type="Secondary" style={styles.half} onPress={developerSettings.resetChanges}>
        Reset
      </Button>
      <Button style={styles.half} disabled={isAddressInvalid} onPress={developerSettings.applyChanges}>
        Apply
      </Button>
    </View>
  );
};

/** Only for developers, so its texts aren't translated. */
export const DeveloperSettingsLandscape = () => (
  <View style={styles.page}>
    <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <TestTools />
      <DeveloperSettingsBody />
    </ScrollView>
    <DeveloperSettingsFooter />
  </View>
);

/**
 * Uses the whole landscape page, footer included, and only adds the header.
 */
export const DeveloperSettingsPortrait = createPortraitPage(DeveloperSettingsLandscape, {
  intlTitle: $tk.screens.DeveloperSettings.title,
});

/**
 * The footer is a sibling of the scroll view, so its buttons stay in place while the content
 * scrolls; half gives both the same width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.layer.floor1 },
  content: { flexGrow: 1, paddingVertical: 24 },
  notice: { padding: 24 },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 24 },
  label: { flex: 1, marginRight: 16 },
  footer: { flexDirection: 'row', gap: 24, paddingHorizontal: 24, paddingVertical: 16 },
  half: { flex: 1 },
});
