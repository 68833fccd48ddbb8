import { type ParamListBase, type RouteProp, useIsFocused, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useStore } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { FocusArea } from '@/platform/focusArea';
import { WebView } from '@/platform/webView';
import type { WebViewHandle, WebViewPlace } from '@/platform/webView/contract';
import type { RootState } from '@/rdx/allReducers';
import { selectIsUserLoggedIn, selectRefreshToken } from '@/rdx/session/selectors';
import { selectStandardRequestParams } from '@/rdx/standardRequest/selectors';
import { closeSupport, logoutAllOtherSessions } from '@/rdx/webappGateway/slice';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { useNavigateBack } from '@/screens/generic/useNavigateBack';
import { useNavigateBackWhen } from '@/screens/generic/useNavigateBackWhen';
import { Button } from '@/uikit/Button/Button';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { addParams, checkCanGoBackInSupportWebView, isCloseLink, toParamString } from './supportPage';

interface Params {
  /** Only set some time after the screen has been opened. */
  url?: string;
  httpHeaders?: Record<string, string>;
  titleIntlId?: MessageId;
}

const ALLOWED_ORIGINS = ['https://', 'http://', 'rudadurarozo://', 'tarv://'];

/** When the screen is unmounted, for whatever reason, closes support and logs out the account's other sessions. */
const useCloseOnUnmount = () => {
  const { dispatch, getState } = useStore<RootState>();
  useEffect(() => {
    const refresh_token = selectRefreshToken(getState());
    return () => {
      // After a logout the platform would refuse the request, and the app would log out once more.
      if (refresh_token && selectIsUserLoggedIn(getState())) {
        dispatch(logoutAllOtherSessions.request({ refresh_token }));
      }
      dispatch(closeSupport());
    };
  }, [dispatch, getState]);
};

/** Reads the standard parameters only once for each URL: reloading the page later could discard a half-written message. */
const usePageAddress = (url?: string) => {
  const { getState } = useStore<RootState>();
  return useMemo(() => url && addParams(url, toParamString(selectStandardRequestParams(getState()))), [getState, url]);
};

const renderError = (reload: () => void) => (
  <CenteringContainer style={styles.error}>
    <ErrorWithRestartButton
      intlIdTitle={$tk.screens.Support.somethingWentWrong}
      retryLabelIntlId={$tk.screens.Support.tryAgain}
      onRetryPress={reload}
    />
  </CenteringContainer>
);

/** The platform's support, a web page below a header of the app's own. */
export const CustomerSupport = () => {
  const { params } = useRoute<RouteProp<ParamListBase>>();
  const { url, httpHeaders, titleIntlId = $tk.screens.Support.title }: Params = params ?? {};
  const address = usePageAddress(url);
  const page = useRef<WebViewHandle>(null);
  const [place, setPlace] = useState<WebViewPlace & { page?: string }>();
  const isFocused = useIsFocused();
  const leave = useNavigateBack();
  const dispatch = useDispatch();
  /** The route parameters of a visit that has ended, by a close link or because staff left before there was a URL. */
  const [closed, setClosed] = useState<object>();
  useCloseOnUnmount();
  useNavigateBackWhen(closed !== undefined && closed === params);

  // If staff open another screen before there is a URL, support must not open later and interrupt them.
  const hasLeftEarly = !isFocused && !url;
  useEffect(() => {
    if (!hasLeftEarly) return;
    setClosed(params);
    dispatch(closeSupport());
  }, [hasLeftEarly, params, dispatch]);

  const showPlace = useCallback((next: WebViewPlace) => setPlace({ ...next, page: address }), [address]);
  const goBackInPage = useCallback(() => page.current?.goBack(), []);
  const mayOpen = useCallback(
    (next: string) => {
      if (!isCloseLink(next)) return true;
      setClosed(params);
      return false;
    },
    [params],
  );
  const closeButton = useCallback(
    () => (
      <Button
        type="Ghost"
        fontType="BodySRegular"
        contentStyle={{ backgroundColor: Colors.transparent }}
        intlId={$tk.global.actions.close}
        onPress={leave}
        testID={$tid.navigation.helpCloseBtn}
      />
    ),
    [leave],
  );

  const hasHistory = place?.page === address && place?.canGoBack === true;
  const canGoBack = checkCanGoBackInSupportWebView(place?.address ?? '', hasHistory);
  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <FocusArea isOpen={isFocused} onCancel={hasHistory ? goBackInPage : undefined} style={styles.screen}>
        <PortraitNav
          intlTitle={titleIntlId}
          titleTestID={$tid.navigation.customerSupport.title}
          onNavigateBackPress={canGoBack ? goBackInPage : leave}
          backBtnTestID={$tid.navigation.helpBackBtn}
          rightButtonComponent={canGoBack ? closeButton : undefined}
        />
        {address ? (
          <WebView
            key={address}
            ref={page}
            address={address}
            httpHeaders={httpHeaders}
            allowedOrigins={ALLOWED_ORIGINS}
            onPlaceChange={showPlace}
            onOpen={mayOpen}
            renderError={renderError}
            testID="screens.Support.support"
          />
        ) : (
          <CenteringContainer style={styles.loader}>
            <Spinner size={32} />
          </CenteringContainer>
        )}
      </FocusArea>
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  loader: { width: '100%' },
  error: { ...StyleSheet.absoluteFill, backgroundColor: Colors.layer.floor1 },
});
