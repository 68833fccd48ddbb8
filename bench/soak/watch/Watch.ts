import type { Action } from '@reduxjs/toolkit';
import type { App } from '../app/App';

/** Looks out for one kind of fault. */
export interface Watch {
  onAction?(action: Action, app: App): void;
  /**
   * The app received a good polling answer that listed these orders as waiting to be accepted. It cannot fetch orders
   * while its requests for them fail.
   */
  onPoll?(waitingOrderIds: readonly number[], canFetchOrders: boolean): void;
  /** The platform did what it was asked for. It is calm while nothing slows or spoils requests. */
  onAnswer?(operation: string, isCalm: boolean): void;
  /** Once a second while the app runs and is signed in. */
  tick?(app: App): void;
  /** The app ended, or another account signs in: what was under way is nobody's fault. */
  reset?(): void;
}
