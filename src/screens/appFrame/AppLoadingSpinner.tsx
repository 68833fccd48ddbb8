import { StyleSheet } from 'react-native';
import { logger } from '@/foundation/logger';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { ConnectivityError } from '@/screens/generic/ConnectivityError';
import { ResetDeveloperSettingsButton } from '@/screens/generic/ResetDeveloperSettingsButton';
import { useHasElapsed } from '@/screens/generic/useTimeout';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { Button } from '@/uikit/Button/Button';
import { Spinner } from '@/uikit/Spinner/Spinner';

interface Props {
  /** Milliseconds after which a restart is offered. */
  initTimeout: number;
  hideConnectivityError?: boolean;
  /** Set while there are no translations yet. The texts are then English. */
  isOutsideOfIntlContext?: boolean;
}

/** For a short wait the page stays empty, because rendering a spinner would delay the first screen. */
const SPINNER_DELAY_IN_MS = 300;

const restart = () => {
  logger.error('Infinite app loader');
  ExitAppUtil.restartApp();
};

/** What staff see until the app can be used. */
export const AppLoadingSpinner = ({ initTimeout, hideConnectivityError, isOutsideOfIntlContext }: Props) => {
  const isDue = useHasElapsed(SPINNER_DELAY_IN_MS);
  const isTimedOut = useHasElapsed(initTimeout);
  return (
    <CenteringContainer testID="rootSpinner">
      {isDue && <Spinner size={48} />}
      {isDue && !hideConnectivityError && <ConnectivityError />}
      {isTimedOut && (
        <>
          <RestartButton isOutsideOfIntlContext={isOutsideOfIntlContext} />
          <ResetDeveloperSettingsButton style={styles.reset} />
        </>
      )}
    </CenteringContainer>
  );
};

const RestartButton = ({ isOutsideOfIntlContext }: Pick<Props, 'isOutsideOfIntlContext'>) =>
  isOutsideOfIntlContext ? (
    <Button style={styles.button} onPress={restart}>
      Restart the app
    </Button>
  ) : (
    <Button style={styles.button} onPress={restart} intlId={$tk.global.actions.restartTheApp} />
  );

const styles = StyleSheet.create({ button: { marginTop: 40 }, reset: { marginTop: 24 } });
