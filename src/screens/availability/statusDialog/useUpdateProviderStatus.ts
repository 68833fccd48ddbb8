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
export interface StatusChange
  extends Pick<ProviderAvailabilityRequest, 'inactiveReason' | 'providerExitSurvey' | 'triggeredActionId'> {
  status: RequestableAvailabilityStatus;
  /** Undefined, null and 0 mean indefinitely. */
  minutes?: number | null;
}

const getRefusal = (state: RootState, providerId: number | undefined): MessageId => {
  if (!selectIsProviderImageUploaded(state, providerId)) return $tk.errors.MenuManagement.noProviderImageMessage;
  return selectIsProviderInOnboardingState(state, providerId)
    ? $tk.components.DrawerNav.providerInOnboardingState
    : $tk.errors.AvailabilityChange.failed;
};

/**
 * Requests another status, or shows staff why that is not possible. Returns whether it sent a request, which it does not
 * while an earlier change is pending. It reads the store because the second of two quick taps can come before a new render.
 */
export const useUpdateProviderStatus = (providerId: number | undefined) => {
  const { getState, dispatch } = useStore<RootState>();
  const intl = useIntl();
  return ({ status, minutes, ...others }: StatusChange) => {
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
