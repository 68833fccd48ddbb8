import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { SettingsNavigation } from '@/rdx/navigation/routes';
import { settingsPages } from '../settingsPages';
import { PortraitSettingsList } from './PortraitSettingsList';
import { pageStackProps } from './pageStackProps';

const { Navigator, Screen } = createNativeStackNavigator();
const { SettingsPortraitSettingsList } = SettingsNavigation.Routes;

/** The list, and each page over it. */
export const PortraitSettingsLayout = () => (
  <Navigator initialRouteName={SettingsPortraitSettingsList} {...pageStackProps}>
    <Screen name={SettingsPortraitSettingsList} component={PortraitSettingsList} />
    {Object.entries(settingsPages).map(([route, { portrait }]) => (
      <Screen key={route} name={route} component={portrait} />
    ))}
  </Navigator>
);
