import type { StyleProp, ViewStyle } from 'react-native';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { Button } from '@/uikit/Button/Button';

/** A way out of developer settings that lead nowhere. Shows only where such are in use. */
export const ResetDeveloperSettingsButton = ({ style }: { style: StyleProp<ViewStyle> }) =>
  developerSettings.getStateInUse().isEnabled && (
    <Button type="Secondary" style={style} onPress={developerSettings.resetChanges}>
      Reset developer settings
    </Button>
  );
