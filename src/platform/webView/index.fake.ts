import { createElement, useImperativeHandle } from 'react';
import { View } from 'react-native';
import type { WebView as Contract, WebViewProps } from './contract';

/** The props of the last rendered view. Tests call their handlers as its page would. */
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
