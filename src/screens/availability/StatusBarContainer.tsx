import { StyleSheet, View } from 'react-native';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/selectors';
import { useAppServices } from '@/screens/appFrame/AppServicesContext';
import { IconButton } from '@/screens/generic/IconButton';
import { HEADER_HEIGHT_LANDSCAPE, HEADER_HEIGHT_PORTRAIT } from '@/screens/generic/orderScreenLayout';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

/** The header of the order screens, with the button that opens the app's menu. */
export const StatusBarContainer = () => {
  const { navigation } = useAppServices();
  const height = useIsAppContentOrientationLandscape() ? HEADER_HEIGHT_LANDSCAPE : HEADER_HEIGHT_PORTRAIT;
  return (
    <View style={[styles.header, { height }]}>
      <IconButton
        name="burger"
        color={StaticDarkColors.content.primary}
        label={$tk.screens.Menu.title}
        onPress={() => navigation.toggleDrawer()}
        testID={$tid.v2.menuButton}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 24,
    backgroundColor: StaticDarkColors.layer.floor2,
  },
});
