import { LateModule } from '@/screens/generic/LateModule';
import { LateScreen } from '@/screens/generic/LateScreen';

/** The sign-in screens do without drawers, gestures and all that staff see later, so that they are there quickly. */
export const signedInPart = new LateModule(() => import('./RightDrawerScreen'));

export const SignedInScreen = () => (
  <LateScreen part={signedInPart}>{({ RightDrawerScreen }) => <RightDrawerScreen />}</LateScreen>
);
