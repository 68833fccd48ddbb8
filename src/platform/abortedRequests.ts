import type { FetchResponse as ResponseClass } from 'expo/build/winter/fetch/FetchResponse';

// The types are in a folder without code.
const { FetchResponse }: { FetchResponse: typeof ResponseClass } = require('expo/src/winter/fetch/FetchResponse');
const { abort } = FetchResponse.prototype;

/**
 * A response stays in memory until Expo removes its listeners, when Android reports the end of the request. Android doesn't if the
 * request was aborted before the response came.
 */
FetchResponse.prototype.abort = function (reason) {
  abort.call(this, reason);
  this.emit('readyForJSFinalization');
};
