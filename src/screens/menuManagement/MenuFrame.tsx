import { type ComponentType, type PropsWithChildren, useCallback, useDeferredValue, useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { RootState } from '@/rdx/allReducers';
import { getMenuAsyncAction } from '@/rdx/menuManagement/actions';
import { selectIsMenuOutdated, selectMenu } from '@/rdx/menuManagement/selectors';
import {
  selectHasNoValidImage,
  selectHasNoValidMenu,
  selectIsMenuAvailabilityUpdating,
  selectMenuFetchingState,
  selectNextReturnTime,
} from '@/rdx/menuManagement/selectors/menu';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { GenericRetry } from '@/screens/generic/GenericRetry';
import { OverlaySpinner } from '@/screens/generic/OverlaySpinner';
import { PortraitNav, type PortraitNavProps } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { useMenuParams } from './MenuParamList';

const hasMenu = (state: RootState) => selectMenu(state).result.categories.length > 0;

/** Why there is no menu to show; undefined while it is on its way. */
const selectProblem = (state: RootState): MessageId | undefined => {
  if (selectHasNoValidMenu(state)) return $tk.errors.MenuManagement.noValidMenu;
  if (selectHasNoValidImage(state)) return $tk.errors.MenuManagement.noProviderImageMessage;
  if (selectMenuFetchingState(state) === 'failure') return $tk.errors.MenuManagement.fetching;
  return selectMenuFetchingState(state) === 'success' ? $tk.errors.MenuManagement.noData : undefined;
};

/** The last menu serves while it is fetched anew, unless a change was made that it does not show. */
const selectIsStoredMenuGood = (state: RootState) =>
  hasMenu(state) && (selectMenuFetchingState(state) === 'success' || !selectIsMenuOutdated(state));

const selectIsFreshMenuThere = (state: RootState) => hasMenu(state) && selectMenuFetchingState(state) === 'success';

const useGetMenu = () => {
  const dispatch = useDispatch();
  const { providerId } = useMenuParams();
  return useCallback(() => {
    if (providerId) dispatch(getMenuAsyncAction.request({ providerId }));
  }, [dispatch, providerId]);
};

/** The platform has carried out by then what was to happen. */
const PATIENCE_MILLIS = 30_000;

/** For the screens by which staff enter the menu. One that stays open overnight must not show what was sold out yesterday. */
export const useFreshMenu = () => {
  const getMenu = useGetMenu();
  const returnTime = useSelector(selectNextReturnTime);
  useEffect(getMenu, [getMenu]);
  useEffect(() => {
    const wait = returnTime * 1000 - TarvAdjustedDate.now() + PATIENCE_MILLIS;
    // What is to be back by now, the menu tells that was asked for a moment ago.
    if (wait < 0 || wait === Number.POSITIVE_INFINITY) return;
    const timer = setTimeout(getMenu, wait);
    return () => clearTimeout(timer);
  }, [getMenu, returnTime]);
};

type Props = PropsWithChildren<{
  navProps: PortraitNavProps;
  rightButtonComponent?: ComponentType;
  /** Shows nothing but the menu that was asked for last. */
  needsFreshMenu?: boolean;
  testID?: string;
}>;

/** A screen that shows something of the menu, or else why it cannot. It waits while a change is on its way. */
export const MenuFrame = ({ navProps, rightButtonComponent, needsFreshMenu, testID, children }: Props) => {
  const getMenu = useGetMenu();
  const isStored = useSelector(needsFreshMenu ? selectIsFreshMenuThere : selectIsStoredMenuGood);
  // A screen asks for its menu once it is there. To draw the last one until then would be lost work, and a long one.
  const [isOpening, setIsOpening] = useState(true);
  useEffect(() => setIsOpening(false), []);
  const isReady = isStored && !(needsFreshMenu && isOpening);
  // A menu comes in pieces, between which frames are drawn; it goes at once.
  const hasContent = useDeferredValue(isReady) && isReady;
  const problem = useSelector(selectProblem);
  const isUpdating = useSelector(selectIsMenuAvailabilityUpdating);
  return (
    <SafeAreaWrapper testID={hasContent ? testID : undefined}>
      {hasContent && isUpdating && <OverlaySpinner spinnerSize={48} backgroundColor={Colors.layer.floor1} />}
      {/* It may hold what staff search for, and stays whatever becomes of the menu. */}
      <PortraitNav {...navProps} rightButtonComponent={hasContent ? rightButtonComponent : undefined} />
      {hasContent ? children : problem && <GenericRetry errorTitleIntlId={problem} onRetry={getMenu} />}
      {!hasContent && !problem && (
        <CenteringContainer>
          <Spinner size={48} />
        </CenteringContainer>
      )}
    </SafeAreaWrapper>
  );
};
