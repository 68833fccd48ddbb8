import type { StyleProp, ViewStyle } from 'react-native';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { Button } from '@/uikit/Button/Button';

/** Resets developer settings that may keep the app from working. Only shown while such settings are in use. */
export const ResetDeveloperSettingsButton = ({ style }: { style: StyleProp<ViewStyle> }) =>
  developerSettings.getStateInUse().isEnabled && (
    <Button type="Secondary" style={style} onPress={developerSettings.resetChanges}>
      Reset developer settings
    </Button>
  );
