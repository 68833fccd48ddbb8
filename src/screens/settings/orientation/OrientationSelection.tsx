/*
 * Lets the user lock the content to landscape or portrait and writes the choice to the store. The
 * landscape variant is the bare list of options; the portrait variant puts the same list under a
 * header with an arrow to the list of settings. Because the choice can replace the whole layout,
 * it also records this page as the selected setting, so that the page stays open.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { HomeStackNavigation, SettingsNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import {
  AppContentOrientation,
  selectAppContentOrientation,
  setAppContentOrientationAction,
} from '@/rdx/orientation/slice';
import { setSelectedSettingAction } from '@/rdx/transientSettings/slice';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem } from '@/screens/generic/options/OptionGroupItem';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';

const texts = $tk.screens.Orientation;

const orientations = [
  { intlId: texts.landscape, value: AppContentOrientation.Landscape },
  { intlId: texts.portrait, value: AppContentOrientation.Portrait },
];

/**
 * Holds nothing that varies, so one action object serves every press. The list is a screen of the
 * portrait stack, and only the portrait variant dispatches this.
 */
const toList = navigateAction({
  appRoute: HomeStackNavigation.Routes.SettingsStack,
  params: { screen: SettingsNavigation.Routes.SettingsPortraitSettingsList },
});

/** Locks the screens in landscape or portrait. The list of settings has no entry for this page. */
export const OrientationSelectionLandscape = () => {
  const dispatch = useDispatch();
  // Receives the orientation itself and not a position, since each item has its value as index.
  // Reordering the options therefore changes nothing here.
  const choose = (orientation: AppContentOrientation) => {
    dispatch(setAppContentOrientationAction({ orientation }));
    // The other layout mounts a new list, which would otherwise select the printer page.
    dispatch(setSelectedSettingAction(SettingsNavigation.Routes.SettingsOrientation));
  };
  // An unset orientation becomes null, so neither option is preselected. With || instead of ?? an
  // orientation stored as 0 would be turned into null too.
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={styles.list}
      testID={$tid.screens.SettingsScreen.orientation.scrollView}
    >
      <OptionGroup
        selectedIndex={useSelector(selectAppContentOrientation) ?? null}
        onChange={choose}
        itemStyle={styles.row}
        useSeparator
      >
        {orientations.map(({ intlId, value }) => (
          <OptionGroupItem
            key={value}
            index={value}
            intlId={intlId}
            textType="BodyMRegular"
            testID={`locale-${value}`}
            reversed
          />
        ))}
      </OptionGroup>
    </ScrollView>
  );
};

/** The same as a screen of its own. */
export const OrientationSelectionPortrait = () => {
  const dispatch = useDispatch();
  return (
    <SafeAreaWrapper>
      <PortraitNav
        intlTitle={texts.title}
        backBtnTestID={$tid.navigation.orientationBackBtn}
        onNavigateBackPress={() => dispatch(toList)}
      />
      <OrientationSelectionLandscape />
    </SafeAreaWrapper>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.layer.floor1 },
  list: { paddingHorizontal: 24, paddingVertical: 9 },
  row: { paddingVertical: 15 },
});
