/*
 * Renders a dialog that tells staff how many items are hidden or sold out indefinitely, and offers
 * to open the list of those items or to skip. The `type` prop picks one entry of a table with the
 * texts, the count selector, the analytics source and the disallow action, so the component itself
 * needs no branch per type. It keeps no visibility state: both buttons end in disallow actions
 * sent to the store, and the dialog is rendered for as long as the component is mounted.
 */
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { MenuManagementAction } from '@/diagnostics/appLog/vocabulary';
import {
  disallowHiddenItemsReminderToBeVisibleAction,
  disallowOutOfStockReminderToBeVisibleAction,
} from '@/rdx/menuManagement/actions';
import { selectHiddenItemsCount, selectIndefinitelyOutOfStockItemsCount } from '@/rdx/menuManagement/selectors';
import { HomeStackNavigation, MenuManagementNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectFirstProviderIdWhenLoggedIn } from '@/rdx/provider/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { PortalAwareMessageDialog } from '@/screens/modals/PortalAwareMessageDialog';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const hiddenTexts = $tk.components.HiddenItemsReminder;
const soldOutTexts = $tk.components.OutOfStockReminder;
const ids = $tid.screens.MenuItemStatusReminder;

/**
 * The keys of this table form the `type` prop, and `openMenu` walks through all entries, so an
 * entry added here is offered and dismissed without further changes. `as const` keeps each
 * `source` a literal type instead of a plain string.
 */
const reminders = {
  hidden: {
    testID: ids.hiddenItemsDialog,
    texts: hiddenTexts,
    messages: [hiddenTexts.descriptionAppV2, hiddenTexts.outOfStockToHiddenNotice],
    selectItemCount: selectHiddenItemsCount,
    source: 'HiddenReminder',
    skipped: MenuManagementAction.skipHiddenItemsReminder,
    disallow: disallowHiddenItemsReminderToBeVisibleAction,
  },
  outOfStockIndefinitely: {
    testID: ids.outOfStockDialog,
    texts: soldOutTexts,
    messages: [soldOutTexts.descriptionAppV2],
    selectItemCount: selectIndefinitelyOutOfStockItemsCount,
    source: 'OutOfStockIndefinitelyReminder',
    skipped: MenuManagementAction.skipSoldOutReminder,
    disallow: disallowOutOfStockReminderToBeVisibleAction,
  },
} as const;

/** Reminds staff of items that clients cannot order, with a button that opens their list. */
export const MenuItemStatusReminder = ({ type }: { type: keyof typeof reminders }) => {
  // The entry decides which selector is used, not whether a hook is called, so the order of hooks
  // stays the same for both types.
  const { testID, texts, messages, selectItemCount, source, skipped, disallow } = reminders[type];
  const dispatch = useDispatch();
  const { appLog, analytics } = useAppServices();
  const count = useSelector(selectItemCount);
  // Without a provider id, 0 goes into both the navigation parameters and the analytics event.
  // `useMenuParams` ends in the same placeholder.
  const providerId = useSelector(selectFirstProviderIdWhenLoggedIn) ?? 0;

  const openMenu = () => {
    const screen = MenuManagementNavigation.Routes.MenuManagementNotAvailableItems;
    // The outer object is meant for the stack named by `appRoute`: its `screen` selects a screen
    // inside that stack, and the inner `params` are for that screen.
    const params = { screen, params: { providerId, from: 'MenuItemStatusReminder' } };
    dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.MenuManagementStack, params }));
    appLog.menuManagementAction(MenuManagementAction.showSoldOutOrHiddenItems);
    analytics.events.showSoldOutAndHiddenItemsTapped({ providerId, source });
    // The list contains the items of both reminders, so neither is needed any more.
    for (const reminder of Object.values(reminders)) dispatch(reminder.disallow());
  };
  // Dismisses only the reminder of this type, whereas `openMenu` dismisses both. It also serves as
  // `onRequestClose`, so the Android back button counts as skipping and is logged in the same way.
  const skip = () => {
    appLog.menuManagementAction(skipped);
    dispatch(disallow());
  };

  return (
    <PortalAwareMessageDialog
      modal
      modalProps={{ statusBarTranslucent: true, onRequestClose: skip }}
      buttonDirection="column"
      primaryButton={{ intlId: texts.openMenu, testID: ids.openMenuBtn, onPress: openMenu }}
      secondaryButton={{ intlId: texts.skip, testID: ids.skipBtn, onPress: skip }}
      style={styles.dialog}
      containerStyle={styles.content}
      testID={testID}
    >
      <Text
        type="HeadingXS"
        style={styles.text}
        intlId={texts.titleAppV2}
        intlValues={{ value: count }}
        testID={`${testID}.title`}
      />
      {messages.map((id) => (
        <Text key={id} type="BodyMRegular" color={Colors.content.secondary} style={styles.text} intlId={id} />
      ))}
    </PortalAwareMessageDialog>
  );
};

const styles = StyleSheet.create({
  dialog: { minWidth: 300, flexDirection: 'column', borderRadius: 16 },
  content: { gap: 8 },
  text: { textAlign: 'center' },
});
