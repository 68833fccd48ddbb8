import { useStore } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { useIntl } from '@/foundation/translations/useIntl';
import { alertDialog } from '@/platform/alertDialog';
import type { RootState } from '@/rdx/allReducers';
import { type ProviderAvailabilityRequest, updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import {
  selectIsPossibleToChangeProviderStatusByProviderId,
  selectIsProviderAvailabilityInTransitionByProviderId,
  selectIsProviderImageUploaded,
  selectIsProviderInOnboardingState,
} from '@/rdx/provider/selectors';
import type { RequestableAvailabilityStatus } from '../availabilityStatuses';

/** What staff chose on their way through the dialogs. */
export interface StatusWish
  extends Pick<ProviderAvailabilityRequest, 'inactiveReason' | 'providerExitSurvey' | 'triggeredActionId'> {
  status: RequestableAvailabilityStatus;
  /** None, or 0: without an end. */
  minutes?: number | null;
}

const getRefusal = (state: RootState, providerId: number | undefined): MessageId => {
  if (!selectIsProviderImageUploaded(state, providerId)) return $tk.errors.MenuManagement.noProviderImageMessage;
  return selectIsProviderInOnboardingState(state, providerId)
    ? $tk.components.DrawerNav.providerInOnboardingState
    : $tk.errors.AvailabilityChange.failed;
};

/**
 * Asks the platform for another status, or says why that can't be. While an earlier change is under way nothing is sent.
 * Answers whether it asked. The state is read at the press, so that a second one finds the change that the first has begun.
 */
export const useUpdateProviderStatus = (providerId: number | undefined) => {
  const { getState, dispatch } = useStore<RootState>();
  const intl = useIntl();
  return ({ status, minutes, ...others }: StatusWish) => {
    const state = getState();
    if (selectIsProviderAvailabilityInTransitionByProviderId(state, providerId)) return false;
    if (!providerId || !selectIsPossibleToChangeProviderStatusByProviderId(state, providerId)) {
      alertDialog.show(intl.formatMessage({ id: getRefusal(state, providerId) }));
      return false;
    }
    dispatch(
      updateProviderAvailabilityAsyncAction.request({
        providerId,
        requestedAvailabilityState: status,
        providerStatusTransitionToActiveAfterSeconds: minutes ? minutes * 60 : undefined,
        ...others,
      }),
    );
    return true;
  };
};
