import type { Action } from '@reduxjs/toolkit';
import type { App } from '../app/App';

/** A check for one kind of fault, during the whole run. */
export interface Watch {
  onAction?(action: Action, app: App): void;
  /**
   * The app received a successful poll that listed these orders as waiting to be accepted. `canFetchOrders` is false while
   * its requests for orders fail.
   */
  onPoll?(waitingOrderIds: readonly number[], canFetchOrders: boolean): void;
  /** The platform carried out a request. `isCalm` is true when the network has had no trouble for some time. */
  onAnswer?(operation: string, isCalm: boolean): void;
  /** Called once a second while the app is running and signed in. */
  tick?(app: App): void;
  /** The app has ended, or another account signs in. Whatever was pending must not be counted as a fault. */
  reset?(): void;
}
