import { createElement, useImperativeHandle, useRef } from 'react';
import { WebView as NativeWebView } from 'react-native-webview';
import type { WebView as Contract } from './contract';

export const WebView: Contract = ({ ref, address, httpHeaders, allowedOrigins, onPlaceChange, onOpen, testID }) => {
  const view = useRef<NativeWebView>(null);
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }), []);
  return createElement(NativeWebView, {
    ref: view,
    source: { uri: address, headers: httpHeaders },
    originWhitelist: allowedOrigins,
    startInLoadingState: true,
    onLoadProgress: ({ nativeEvent: { url, canGoBack } }) => onPlaceChange({ address: url, canGoBack }),
    onNavigationStateChange: ({ url }) => void onOpen(url),
    onShouldStartLoadWithRequest: ({ url }) => onOpen(url),
    testID,
  });
};
