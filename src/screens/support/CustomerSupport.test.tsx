import { createNavigationContainerRef, NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { pause } from '@/foundation/pause';
import { webView } from '@/platform/webView/index.fake';
import { navigateBackAction } from '@/rdx/navigation/slice';
import { logoutAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { appStateChangedAction } from '@/rdx/system/slice';
import { closeSupport, logoutAllOtherSessions } from '@/rdx/webappGateway/slice';
import { renderInApp } from '@/screens/testing/renderInApp';
import { CustomerSupport } from './CustomerSupport';
import { addParams, checkCanGoBackInSupportWebView, isCloseLink, toParamString } from './supportPage';

const { Navigator, Screen } = createNativeStackNavigator();
const { helpBackBtn, helpCloseBtn } = $tid.navigation;
const url = 'https://help.tarv.example/issueSelection?entry_point=provider_active_order&language=et';

const start = async () => {
  const ref = createNavigationContainerRef<ParamListBase>();
  const { store } = renderInApp(
    <NavigationContainer ref={ref}>
      <Navigator screenOptions={{ headerShown: false }}>
        <Screen name="Home">{() => null}</Screen>
        <Screen name="AuthCustomerSupport" component={CustomerSupport} />
        <Screen name="Menu">{() => null}</Screen>
      </Navigator>
    </NavigationContainer>,
    (dispatch) => {
      dispatch(appStateChangedAction('active'));
      dispatch(restoreSessionAsync.success({ refreshToken: 'refresh', accessToken: 'access' }));
    },
  );
  const open = (params?: object) => act(async () => ref.navigate('AuthCustomerSupport', params));
  await open();
  store.actions.length = 0;
  webView.stepsBack = 0;
  return {
    ref,
    store,
    open,
    goTo: (address: string) => act(() => webView.props?.onPlaceChange({ address, canGoBack: true })),
  };
};

test('shows a spinner until there is a URL, and adds the standard parameters that it lacks', async () => {
  const { open } = await start();
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();
  const httpHeaders = { Authorization: 'Bearer access' };
  await open({ url, httpHeaders });
  expect(screen.queryByRole('progressbar')).toBeNull();
  expect(webView.props).toMatchObject({ httpHeaders, address: expect.stringMatching(/&language=et&version=/) });
  expect(webView.props?.address.match(/language=/g)).toHaveLength(1);
});

test('the back button goes back in the web page, but leaves support on the first page of help with an order', async () => {
  const { goTo, open, store } = await start();
  await open({ url });
  expect(screen.queryByTestId(helpCloseBtn)).toBeNull();
  goTo('https://help.tarv.example/chat?entry_point=provider_active_order');
  fireEvent.press(screen.getByTestId(helpBackBtn));
  expect([webView.stepsBack, store.actions]).toEqual([1, []]);
  fireEvent.press(screen.getByTestId(helpCloseBtn));
  expect(store.actions).toEqual([navigateBackAction()]);
  goTo(url);
  expect(screen.queryByTestId(helpCloseBtn)).toBeNull();
  fireEvent.press(screen.getByTestId(helpBackBtn));
  expect([webView.stepsBack, store.actions]).toEqual([1, [navigateBackAction(), navigateBackAction()]]);
});

test('a close link closes support once, and only when the app is active', async () => {
  const { open, store } = await start();
  await open({ url });
  const change = async (appState: 'active' | 'background') => {
    act(() => void store.dispatch(appStateChangedAction(appState)));
    await act(() => pause());
    return store.actions.splice(0).slice(1);
  };
  await change('background');
  const close = 'tarv://action/closeBrowser';
  act(() => expect([url, close, close].map((address) => webView.props?.onOpen(address))).toEqual([true, false, false]));
  expect([[...store.actions], await change('active')]).toEqual([[], [navigateBackAction()]]);
});

test('support is closed if staff open another screen before there is a URL', async () => {
  const { open, ref, store } = await start();
  await open({ titleIntlId: $tk.screens.Support.title });
  await act(async () => ref.navigate('Menu'));
  expect(store.actions).toEqual([closeSupport()]);
  await act(async () => ref.goBack());
  await act(() => pause());
  expect(store.actions).toEqual([closeSupport(), navigateBackAction()]);
});

test.each([
  ['while signed in', false, [logoutAllOtherSessions.request({ refresh_token: 'refresh' }), closeSupport()]],
  ['after a logout', true, [closeSupport()]],
])('leaving support %s closes it once', async (_, isLoggedOut, expected) => {
  const { open, ref, store } = await start();
  await open({ url });
  if (isLoggedOut) act(() => void store.dispatch(logoutAsync.success()));
  store.actions.length = 0;
  await act(async () => ref.resetRoot({ routes: [{ name: 'Home' }] }));
  expect(store.actions).toEqual(expected);
});

test('the URL keeps encoded spaces, and the first of two parameters with the same name', () => {
  const params = toParamString({ language: 'en-US', device_name: 'Ö & co', mdm_id: undefined });
  expect(addParams('https://a.example/x?b=c%20d&language=et&b=2', params)).toBe(
    'https://a.example/x?b=c%20d&language=et&device_name=%C3%96%20%26%20co',
  );
});

test.each([
  ['https://a.example/issueSelection?entry_point=provider_past_order', true, false],
  ['https://a.example/issueSelection?entry_point=provider_sidemenu', true, true],
  ['https://a.example/chat?entry_point=provider_past_order', true, true],
  ['https://a.example/chat', false, false],
])('%s with history %s can go back: %s', (address, hasHistory, canGoBack) => {
  expect(checkCanGoBackInSupportWebView(address, hasHistory)).toBe(canGoBack);
});

test.each([
  ['https://a.example/?next=rudadurarozo://action/closeBrowser', true],
  ['xtarv://action/closeBrowser', false],
  ['TARV://action/closeBrowser', false],
])('%s closes support: %s', (address, closes) => {
  expect(isCloseLink(address)).toBe(closes);
});
