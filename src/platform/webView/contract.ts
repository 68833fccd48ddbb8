import type { ComponentType, ReactElement, Ref } from 'react';

export interface WebViewHandle {
  /** One page back in the history of what is shown. */
  goBack(): void;
}

export interface WebViewPlace {
  address: string;
  canGoBack: boolean;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  address: string;
  /** Go with the request for the page itself. */
  httpHeaders?: Record<string, string>;
  /** How addresses begin to which the view may go. Of all others, only the number of a telephone leads anywhere. */
  allowedOrigins: string[];
  /** The page went on, or is still loading. */
  onPlaceChange(place: WebViewPlace): void;
  /** Is asked before a page opens, and told once it did. False refuses. */
  onOpen(address: string): boolean;
  /** Covers a page that could not be loaded. */
  renderError(reload: () => void): ReactElement;
  testID?: string;
}

/**
 * Shows a page of the web, and a turning ring until it is there. In the browser it is a frame, which sends no headers
 * and tells nothing of itself, not even of errors: pages that know of the app post their place to it, and their wish to go.
 */
export type WebView = ComponentType<WebViewProps>;
