import { createElement, useImperativeHandle, useRef } from 'react';
import { Linking } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import type { WebView as Contract } from './contract';

/** For addresses missing here, the library would open other apps, even without a tap. `mayOpen` does the checking instead. */
const ALL_ADDRESSES = ['*'];

/** Only shows the number: the user still has to start the call. */
const openDialler = (address: string) => void Linking.openURL(address).catch(() => {});

export const WebView: Contract = (props) => {
  const { ref, address, httpHeaders, allowedOrigins, onPlaceChange, onOpen, renderError, testID } = props;
  const view = useRef<NativeWebView>(null);
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }), []);
  const mayOpen = (wanted: string) => {
    if (wanted.startsWith('tel:')) openDialler(wanted);
    return ['about:blank', ...allowedOrigins].some((start) => wanted.startsWith(start)) && onOpen(wanted);
  };
  return createElement(NativeWebView, {
    ref: view,
    source: { uri: address, headers: httpHeaders },
    originWhitelist: ALL_ADDRESSES,
    startInLoadingState: true,
    onLoadProgress: ({ nativeEvent: { url, canGoBack } }) => onPlaceChange({ address: url, canGoBack }),
    onNavigationStateChange: ({ url }) => void onOpen(url),
    onShouldStartLoadWithRequest: ({ url }) => mayOpen(url),
    renderError: () => renderError(() => view.current?.reload()),
    testID,
  });
};
