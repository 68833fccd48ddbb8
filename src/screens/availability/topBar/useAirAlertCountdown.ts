import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import {
  airAlertCountdownEndedAction,
  selectAirAlertOrderCancellationTimestamp,
  selectIsAirAlertCountdownActive,
} from '@/rdx/airAlert/slice';

const UPDATE_INTERVAL_IN_MS = 500;

/** Whole seconds until orders that are not ready are cancelled; 0 while no countdown runs. Says when it has ended. */
export const useAirAlertCountdown = () => {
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
