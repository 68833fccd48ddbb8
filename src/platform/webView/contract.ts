import type { ComponentType, ReactElement, Ref } from 'react';

export interface WebViewHandle {
  /** Goes back one page in the history of the view. */
  goBack(): void;
}

export interface WebViewPlace {
  address: string;
  canGoBack: boolean;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  address: string;
  /** Sent with the request for the page itself. */
  httpHeaders?: Record<string, string>;
  /** The view only opens addresses that begin with one of these. Telephone links open the dialler, all others do nothing. */
  allowedOrigins: string[];
  /** Called while a page is loading, and when another one opens. */
  onPlaceChange(place: WebViewPlace): void;
  /** Called before a page opens, which it prevents by returning false, and again after it has opened. */
  onOpen(address: string): boolean;
  /** Rendered instead of a page that can't be loaded. */
  renderError(reload: () => void): ReactElement;
  testID?: string;
}

/**
 * Shows a web page, and a spinner while it loads. In the browser it is an iframe, which can't send headers and doesn't
 * report where it is, nor errors. Pages made for the app post messages with their address, and with links that it should open.
 */
export type WebView = ComponentType<WebViewProps>;
