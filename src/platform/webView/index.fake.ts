import { createElement, useImperativeHandle } from 'react';
import { View } from 'react-native';
import type { WebView as Contract, WebViewProps } from './contract';

/** What the app shows and asks of the view that was drawn last. Tests speak for its page through the handlers. */
export const webView = { props: null as WebViewProps | null, stepsBack: 0 };

export const WebView: Contract = (props) => {
  webView.props = props;
  useImperativeHandle(props.ref, () => ({
    goBack() {
      webView.stepsBack += 1;
    },
  }));
  return createElement(View, { testID: props.testID });
};
