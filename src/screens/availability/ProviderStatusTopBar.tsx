import { useState } from 'react';
import { useSelector } from 'react-redux';
import { selectIsServerReachableViaPolling } from '@/rdx/order/selectors';
import { selectIncidentBannerContent } from '@/rdx/platformStatus/slice';
import { selectIsProviderAvailabilityInTransition, selectIsProviderAvailable } from '@/rdx/provider/selectors';
import { useIsInternetConnected } from '@/screens/generic/ConnectivityError';
import { AvailabilityStatusTouchable } from './topBar/AvailabilityStatusTouchable';
import { getTopBarLook } from './topBar/getTopBarLook';
import { ProviderStatusTopBarContent } from './topBar/ProviderStatusTopBarContent';
import { useAirAlertCountdown } from './topBar/useAirAlertCountdown';
import { useIncidentText } from './useIncidentText';

interface Props {
  /** A group account's bar says nothing of availability. */
  hideTopBarForAvailabilityChange?: boolean;
}

/** The strip at the top of the home screens: what staff most need to know of their connection and availability. */
export const ProviderStatusTopBar = ({ hideTopBarForAvailabilityChange = false }: Props) => {
  const [isAnimating, setIsAnimating] = useState(false);
  const { isShown, label, color, textColor, canGoOnline } = getTopBarLook({
    hasInternet: useIsInternetConnected(),
    incidentText: useIncidentText(selectIncidentBannerContent),
    isServerReachable: useSelector(selectIsServerReachableViaPolling),
    isInTransition: useSelector(selectIsProviderAvailabilityInTransition),
    isAvailable: useSelector(selectIsProviderAvailable),
    secondsLeft: useAirAlertCountdown(),
    isGroupAccount: hideTopBarForAvailabilityChange,
    isAnimating,
  });
  return (
    <AvailabilityStatusTouchable isDisabled={!canGoOnline}>
      <ProviderStatusTopBarContent
        show={isShown}
        label={label}
        backgroundColor={color}
        textColor={textColor}
        onAnimationStarted={() => setIsAnimating(true)}
        onAnimationFinished={() => setIsAnimating(false)}
      />
    </AvailabilityStatusTouchable>
  );
};
