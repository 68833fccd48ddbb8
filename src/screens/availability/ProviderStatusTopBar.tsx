import { useEffect, useState } from 'react';
import { Animated, StatusBar, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { touchables } from '@/platform/touchables';
import {
  airAlertCountdownEndedAction,
  selectAirAlertOrderCancellationTimestamp,
  selectIsAirAlertCountdownActive,
} from '@/rdx/airAlert/slice';
import { selectIsServerReachableViaPolling } from '@/rdx/order/selectors';
import { selectIncidentBannerContent } from '@/rdx/platformStatus/slice';
import { selectIsProviderAvailabilityInTransition, selectIsProviderAvailable } from '@/rdx/provider/selectors';
import { useIsInternetConnected } from '@/screens/generic/ConnectivityError';
import { ZIndex } from '@/screens/generic/ZIndex';
import { useModalRef } from '@/screens/modals/useModalRef';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';
import { Text } from '@/uikit/Text/Text';
import { useLayoutSize } from '@/uikit/useLayoutSize';
import { SingleProviderSetStatusModal } from './statusDialog/SingleProviderSetStatusModal';
import { getTopBarLook, type TopBarLabel } from './topBar/getTopBarLook';
import { useIncidentText } from './useIncidentText';

const UPDATE_INTERVAL_IN_MS = 500;

/** Seconds until orders that are not ready are cancelled, or 0 without a countdown. Dispatches an action when it ends. */
const useAirAlertCountdown = () => {
  const dispatch = useDispatch();
  const isActive = useSelector(selectIsAirAlertCountdownActive);
  const cancellationTimestamp = useSelector(selectAirAlertOrderCancellationTimestamp);
  const [secondsLeft, setSecondsLeft] = useState(0);

  useEffect(() => {
    if (!isActive || !cancellationTimestamp) return;
    const update = () => {
      const left = Math.max(0, cancellationTimestamp - TarvAdjustedDate.nowSeconds());
      setSecondsLeft(left);
      if (left === 0) dispatch(airAlertCountdownEndedAction());
    };
    update();
    const timer = setInterval(update, UPDATE_INTERVAL_IN_MS);
    return () => {
      clearInterval(timer);
      setSecondsLeft(0);
    };
  }, [isActive, cancellationTimestamp, dispatch]);

  return secondsLeft;
};

interface StripProps {
  isShown: boolean;
  label: TopBarLabel;
  color: string;
  textColor: string;
  onAnimationStarted(): void;
  onAnimationFinished(): void;
}

const HEIGHT = 30;
const BOTTOM_PADDING = 8;
/** Leaves staff time to read that the provider is available again, before the bar disappears. */
const animationConfigs = { hidden: { delay: 1500 } };

/** Extends under the system's status bar, and is as high as its text needs. */
const Strip = ({ isShown, label, color, textColor, ...reports }: StripProps) => {
  const { top } = useSafeAreaInsets();
  const [{ height: textHeight = 0 }, onTextLayout] = useLayoutSize();
  const animationStyles = {
    visible: { height: top + Math.max(HEIGHT, textHeight + BOTTOM_PADDING), paddingBottom: BOTTOM_PADDING },
    hidden: { height: top, paddingBottom: 0 },
  };
  return (
    <>
      <StatusBar translucent={false} barStyle="light-content" backgroundColor={color} />
      <AnimationInjector
        animationState={isShown ? 'visible' : 'hidden'}
        animationStyles={animationStyles}
        animationConfigs={animationConfigs}
        {...reports}
      >
        <Animated.View
          aria-live="polite"
          aria-hidden={!isShown}
          style={[styles.strip, { paddingTop: top, backgroundColor: color }]}
        >
          <Text type="BodySAccent" color={textColor} onLayout={onTextLayout} style={styles.text} {...label} />
        </Animated.View>
      </AnimationInjector>
    </>
  );
};

interface Props {
  /** Set for group accounts, where the bar does not show availability. */
  hideTopBarForAvailabilityChange?: boolean;
}

/** The bar at the top of the home screens, with the most urgent message about connection and availability. */
export const ProviderStatusTopBar = ({ hideTopBarForAvailabilityChange = false }: Props) => {
  const [isAnimating, setIsAnimating] = useState(false);
  const statusDialog = useModalRef();
  const { canGoOnline, ...look } = getTopBarLook({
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
    <>
      <touchables.dimming role={canGoOnline ? 'button' : undefined} disabled={!canGoOnline} onPress={statusDialog.open}>
        <Strip
          {...look}
          onAnimationStarted={() => setIsAnimating(true)}
          onAnimationFinished={() => setIsAnimating(false)}
        />
      </touchables.dimming>
      <SingleProviderSetStatusModal modalRef={statusDialog} />
    </>
  );
};

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'flex-end',
    overflow: 'hidden',
    zIndex: ZIndex.max,
  },
  text: { flexShrink: 1, marginHorizontal: 16, textAlign: 'center' },
});
