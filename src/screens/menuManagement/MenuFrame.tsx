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

/** Why there is no menu to show. Undefined while it is loading. */
const selectProblem = (state: RootState): MessageId | undefined => {
  if (selectHasNoValidMenu(state)) return $tk.errors.MenuManagement.noValidMenu;
  if (selectHasNoValidImage(state)) return $tk.errors.MenuManagement.noProviderImageMessage;
  if (selectMenuFetchingState(state) === 'failure') return $tk.errors.MenuManagement.fetching;
  return selectMenuFetchingState(state) === 'success' ? $tk.errors.MenuManagement.noData : undefined;
};

/** The stored menu can be shown while a new one is being fetched, unless it lacks a change that was made since. */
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

/** Gives the platform time to make the items available again. */
const REFRESH_DELAY_MILLIS = 30_000;

/** Fetches the menu when its screen opens, and when items become available again: the screen may stay open overnight. */
export const useFreshMenu = () => {
  const getMenu = useGetMenu();
  const returnTime = useSelector(selectNextReturnTime);
  useEffect(getMenu, [getMenu]);
  useEffect(() => {
    const wait = returnTime * 1000 - TarvAdjustedDate.now() + REFRESH_DELAY_MILLIS;
    // If the time has passed already, the menu requested above is up to date.
    if (wait < 0 || wait === Number.POSITIVE_INFINITY) return;
    const timer = setTimeout(getMenu, wait);
    return () => clearTimeout(timer);
  }, [getMenu, returnTime]);
};

type Props = PropsWithChildren<{
  navProps: PortraitNavProps;
  rightButtonComponent?: ComponentType;
  /** Waits for the requested menu instead of showing the stored one. */
  needsFreshMenu?: boolean;
  testID?: string;
}>;

/** The frame of all screens with menu data. Shows a spinner while the menu is loading or being changed, and any error. */
export const MenuFrame = ({ navProps, rightButtonComponent, needsFreshMenu, testID, children }: Props) => {
  const getMenu = useGetMenu();
  const isStored = useSelector(needsFreshMenu ? selectIsFreshMenuThere : selectIsStoredMenuGood);
  // The screen requests its menu after the first render. Rendering the stored one before that would be slow and useless.
  const [isOpening, setIsOpening] = useState(true);
  useEffect(() => setIsOpening(false), []);
  const isReady = isStored && !(needsFreshMenu && isOpening);
  // Rendering a menu takes long, so React may do it in several steps. Hiding it takes effect at once.
  const hasContent = useDeferredValue(isReady) && isReady;
  const problem = useSelector(selectProblem);
  const isUpdating = useSelector(selectIsMenuAvailabilityUpdating);
  return (
    <SafeAreaWrapper testID={hasContent ? testID : undefined}>
      {hasContent && isUpdating && <OverlaySpinner spinnerSize={48} backgroundColor={Colors.layer.floor1} />}
      {/* Always rendered, because it may contain the search field, which must keep its text. */}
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
