/*
 * Lets a developer pick the API host and, for the custom one, type its base URL. A choice does not
 * change the setting at once: it is kept as wanted, which opens a dialog, and only confirming
 * writes it to developerSettings. The radio group and the address field read their values back
 * from there through useDeveloperSetting.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem } from '@/screens/generic/options/OptionGroupItem';
import { PortalAwareMessageDialog } from '@/screens/modals/PortalAwareMessageDialog';
import { isBaseUrl } from '@/services/developerSettings/DeveloperSettingsService';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { HOST } from '@/services/developerSettings/types';
import { Text } from '@/uikit/Text/Text';
import { TextInput } from '@/uikit/TextInput/TextInput';
import { useDeveloperSetting } from './useDeveloperSetting';

/** The base URL of a custom host. */
const CustomAddress = () => {
  // Holds back the error while the field has focus, because a half-typed address is not valid yet.
  // Each change is saved at once all the same, valid or not.
  const [isEditing, setIsEditing] = useState(false);
  const address = useDeveloperSetting(developerSettings.getCustomBaseUrl);
  return (
    <TextInput
      value={address}
      onChangeText={developerSettings.setCustomBaseUrl}
      onFocus={() => setIsEditing(true)}
      onBlur={() => setIsEditing(false)}
      placeholder="Enter base url"
      placeholderType="native"
      textContentType="URL"
      keyboardType="url"
      autoCapitalize="none"
      autoCorrect={false}
      error={!isEditing && !isBaseUrl(address)}
      errorText="Enter a full address, such as https://api.example.org"
      style={{ marginTop: 24 }}
    />
  );
};

/**
 * value is the index of the option as well as the setting that is stored, so the values have to be
 * distinct.
 */
const hosts = [
  { label: 'Live', value: HOST.live },
  { label: 'Prelive', value: HOST.prelive },
  { label: 'Test', value: HOST.test },
  { label: 'Custom', value: HOST.custom },
];
type Host = (typeof hosts)[number];

const HostChange = ({ host, onClose }: { host: Host; onClose(): void }) => {
  // Closing clears wanted in the parent, but host is still the prop of this render, so its value
  // can be stored afterwards.
  const confirm = () => {
    onClose();
    developerSettings.setHost(host.value);
  };
  return (
    <PortalAwareMessageDialog
      modal
      modalProps={{ onRequestClose: onClose }}
      title="Change host"
      message={`Are you sure to change host to ${host.label}?`}
      primaryButton={{ children: 'Sure', onPress: confirm }}
      secondaryButton={{ children: 'Cancel', onPress: onClose }}
    />
  );
};

/** The host to which the app connects once the changes are applied. */
export const ChooseHost = () => {
  // Without a stored host, the live one is shown as selected.
  const host = useDeveloperSetting(developerSettings.getHost) || HOST.live;
  const [wanted, setWanted] = useState<Host>();
  // Choosing the current host asks nothing. With Test selected, a press on Live sets wanted to the
  // Live entry and opens the dialog; Cancel clears wanted, and the group still shows Test because
  // the stored host never changed.
  const choose = (value: HOST) => {
    if (value !== host) setWanted(hosts.find((one) => one.value === value));
  };
  return (
    <View style={styles.section}>
      <Text type="BodyLRegular">Select API host</Text>
      <OptionGroup selectedIndex={host} onChange={choose} itemStyle={styles.row} useSeparator>
        {hosts.map(({ label, value }) => (
          <OptionGroupItem key={value} index={value} title={label} textType="BodyMRegular" reversed />
        ))}
      </OptionGroup>
      {host === HOST.custom && <CustomAddress />}
      {wanted && <HostChange host={wanted} onClose={() => setWanted(undefined)} />}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { paddingHorizontal: 24 },
  row: { paddingVertical: 15 },
});
