/** What effect handlers use to pick actions out of the stream and to wait for other work. */
export { actionFilter } from './actionFilter';
export { createFromAsyncAction, isAsyncActionFailed, isAsyncActionSuccess } from './asyncActions';
export { defaultThrottleByGroupConfig, throttleByGroup } from './throttleByGroup';
export { waitForAllOf, waitForOneOf } from './waitFor';
