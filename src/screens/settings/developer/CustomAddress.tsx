/*
 * Edits the custom base URL in the developer settings. Each keystroke goes straight to
 * developerSettings and comes back as the field's value, so there is no draft to save or discard.
 */
import { useState } from 'react';
import { isBaseUrl } from '@/services/developerSettings/DeveloperSettingsService';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { TextInput } from '@/uikit/TextInput/TextInput';
import { useDeveloperSetting } from './useDeveloperSetting';

/** The address of a platform of one's own. */
export const CustomAddress = () => {
  // The error waits until the field loses focus; otherwise it would show while an address is still
  // being typed.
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
