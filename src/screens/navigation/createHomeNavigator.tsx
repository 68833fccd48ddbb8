/*
 * Builds a stack navigator whose screens share one frame, with a status bar above them and room
 * for a single dialog on top. The navigation state runs from `useNavigationBuilder` to
 * `NativeStackView`, while the frame works from the Redux store. There each overlay has a selector
 * that tells whether it is due, and the position of the first that holds picks the dialog. After
 * each of its renders the frame also dispatches two reminder checks, whose outcome can come back
 * through those same selectors.
 */
import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import {
  type NativeStackNavigationEventMap,
  type NativeStackNavigationOptions,
  NativeStackView,
} from '@react-navigation/native-stack';
import { type ComponentType, type PropsWithChildren, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { selectIsNewAccountDialogVisible } from '@/rdx/accountRecovery/slice';
import type { RootState } from '@/rdx/allReducers';
import {
  selectShouldShowCourierPaymentConfirmationDialog,
  selectShouldShowOwnDeliveryPaymentConfirmationDialog,
  selectShouldShowTakeawayPaymentConfirmationDialog,
} from '@/rdx/cash/slice';
import { selectShouldShowNotificationDialog } from '@/rdx/inAppNotifications/slice';
import { checkHiddenItemsReminderAction, checkOutOfStockReminderAction } from '@/rdx/menuManagement/actions';
import { selectIsHiddenItemsReminderVisible, selectIsOutOfStockReminderVisible } from '@/rdx/menuManagement/selectors';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { NewAccountDialog } from '@/screens/accountRecovery/NewAccountDialog';
import { ProviderStatusTopBar } from '@/screens/availability/ProviderStatusTopBar';
import { defaultNativeStackScreenOptions, NativeStackScreenAnimation } from '@/screens/generic/stackOptions';
import { MenuItemStatusReminder } from '@/screens/menuManagement/MenuItemStatusReminder';
import { InAppNotificationDialog } from '@/screens/notifications/InAppNotificationDialog';
import {
  OwnDeliveryPaymentConfirmationDialog,
  RegularPaymentConfirmationDialog,
  TakeawayPaymentConfirmationDialog,
} from '@/screens/orderManagement/cashPaymentDialogs';

interface Overlay {
  selectIsDue(state: RootState): boolean;
  Dialog: ComponentType;
}

/** Dialogs over the home screens. One shows at a time, the first that is due; the others wait for it. */
export const homeOverlays: readonly Overlay[] = [
  { selectIsDue: selectIsNewAccountDialogVisible, Dialog: NewAccountDialog },
  { selectIsDue: selectIsHiddenItemsReminderVisible, Dialog: () => <MenuItemStatusReminder type="hidden" /> },
  {
    selectIsDue: selectIsOutOfStockReminderVisible,
    // An inline component is fine here because it is created once, when the module loads. Created
    // during a render, it would be a new type each time, and React would remount the reminder.
    Dialog: () => <MenuItemStatusReminder type="outOfStockIndefinitely" />,
  },
  { selectIsDue: selectShouldShowCourierPaymentConfirmationDialog, Dialog: RegularPaymentConfirmationDialog },
  { selectIsDue: selectShouldShowTakeawayPaymentConfirmationDialog, Dialog: TakeawayPaymentConfirmationDialog },
  { selectIsDue: selectShouldShowOwnDeliveryPaymentConfirmationDialog, Dialog: OwnDeliveryPaymentConfirmationDialog },
  { selectIsDue: selectShouldShowNotificationDialog, Dialog: InAppNotificationDialog },
];

/**
 * Gives one boolean per overlay in the order of `homeOverlays`, so a position here is also an
 * index there. `map` builds a new array on each call, so this has to be used with `shallowEqual`.
 * Compared by reference, the frame would render after each action, and its effect dispatches two
 * more after each render.
 */
const selectDueOverlays = (state: RootState) => homeOverlays.map(({ selectIsDue }) => selectIsDue(state));

/**
 * Accepts the result of `indexOf` as it is. With nothing due that is -1, `homeOverlays[-1]` is
 * undefined, and null is rendered.
 */
const HomeOverlay = ({ index }: { index: number }) => {
  const Dialog = homeOverlays[index]?.Dialog;
  return Dialog ? <Dialog /> : null;
};

/** Surrounds every screen for signed-in staff: the status bar is above it, and at most one dialog covers it. */
export const HomeFrame = ({ children }: PropsWithChildren) => {
  const dispatch = useDispatch();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  // With the third and fifth overlays due, this is [false, false, true, false, true, false, false]
  // and `indexOf(true)` gives 2, the out-of-stock reminder. Once that is no longer due the index
  // becomes 4, and the takeaway dialog takes its place.
  const dueOverlays = useSelector(selectDueOverlays, shallowEqual);
  // Runs after every render, as any change may make a reminder due. It never loops, as the reducers only change what they must.
  useEffect(() => {
    dispatch(checkOutOfStockReminderAction());
    dispatch(checkHiddenItemsReminderAction());
  });
  return (
    <View style={styles.frame} testID={$tid.v2.home}>
      <ProviderStatusTopBar hideTopBarForAvailabilityChange={isGroupAccount} />
      {children}
      <HomeOverlay index={dueOverlays.indexOf(true)} />
    </View>
  );
};

type State = StackNavigationState<ParamListBase>;
type Options = Pick<
  DefaultNavigatorOptions<
    ParamListBase,
    undefined,
    State,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap,
    unknown
  >,
  'initialRouteName' | 'children'
>;

/**
 * `animation` has to follow the spread, so that it wins over one set in the defaults.
 */
const screenOptions = { ...defaultNativeStackScreenOptions, animation: NativeStackScreenAnimation.none };

const HomeNavigator = ({ initialRouteName, children }: Options) => {
  // `NavigationContent` has to surround what is rendered from this state, as it provides the
  // context that the navigation hooks below it rely on.
  const { state, navigation, descriptors, describe, NavigationContent } = useNavigationBuilder<
    State,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap
  >(StackRouter, { initialRouteName, children, screenOptions });
  return (
    <NavigationContent>
      <HomeFrame>
        <NativeStackView {...{ state, navigation, descriptors, describe }} />
      </HomeFrame>
    </NavigationContent>
  );
};

/** A stack whose screens are rendered inside the `HomeFrame`. */
export const createHomeNavigator = createNavigatorFactory(HomeNavigator);

const styles = StyleSheet.create({
  frame: { flex: 1, justifyContent: 'space-between', marginLeft: -1 },
});
