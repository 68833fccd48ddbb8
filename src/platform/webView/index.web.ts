import { createElement, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SpinningRing } from '../spinningRing';
import type { WebView as Contract, WebViewPlace } from './contract';

/** Everything that web pages usually need, but not the right to navigate the app's own page. */
const SANDBOX_PERMISSIONS = 'allow-scripts allow-same-origin allow-forms allow-popups allow-downloads';

/** Messages from the page contain its address, or a link that only the app can open. */
const readMessage = (data: unknown): Partial<WebViewPlace> & { link?: string } => {
  if (typeof data !== 'object' || data === null) return {};
  if ('link' in data && typeof data.link === 'string') return { link: data.link };
  if (!('address' in data) || typeof data.address !== 'string') return {};
  return { address: data.address, canGoBack: 'canGoBack' in data && data.canGoBack === true };
};

export const WebView: Contract = ({ ref, address, onPlaceChange, onOpen, testID }) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const [isLoaded, setIsLoaded] = useState(false);
  const { origin } = new URL(address);

  useImperativeHandle(ref, () => ({ goBack: () => frame.current?.contentWindow?.postMessage('goBack', origin) }), [
    origin,
  ]);

  useEffect(() => {
    const handleMessage = (event: MessageEvent<unknown>) => {
      if (event.source !== frame.current?.contentWindow || event.origin !== origin) return;
      const { link, address: current, canGoBack = false } = readMessage(event.data);
      if (link !== undefined) onOpen(link);
      if (current !== undefined) onPlaceChange({ address: current, canGoBack });
    };
    window.addEventListener('message', handleMessage);
    return () => window.removeEventListener('message', handleMessage);
  }, [origin, onOpen, onPlaceChange]);

  return createElement(
    View,
    { style: styles.view, testID },
    createElement('iframe', {
      ref: frame,
      src: address,
      sandbox: SANDBOX_PERMISSIONS,
      onLoad: () => setIsLoaded(true),
      style: { flex: 1, width: '100%', border: 0 },
    }),
    !isLoaded &&
      createElement(
        View,
        { role: 'progressbar', style: styles.ring },
        createElement(SpinningRing, { red: 0, green: 0, blue: 0 }),
      ),
  );
};

const styles = StyleSheet.create({
  view: { flex: 1 },
  ring: { position: 'absolute', top: '50%', left: '50%', width: 32, height: 32, margin: -16 },
});
