import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { LateModule, useLateModule } from '@/screens/generic/LateModule';
import { Spinner } from '@/uikit/Spinner/Spinner';

/** The sign-in screens do without drawers, gestures and all that staff see later, so that they are there quickly. */
export const signedInPart = new LateModule(() => import('./RightDrawerScreen'));

/** The signed-in app, or what stands in for it on its first way into the browser. */
export const SignedInScreen = () => {
  const { module, hasFailed } = useLateModule(signedInPart);
  if (module) return <module.RightDrawerScreen />;
  return (
    <CenteringContainer>
      {hasFailed ? <ErrorWithRestartButton intlIdTitle={$tk.errors.internetConnection} /> : <Spinner size={48} />}
    </CenteringContainer>
  );
};
