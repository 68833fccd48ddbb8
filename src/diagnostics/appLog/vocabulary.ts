/** The names of the records in the platform's app log. */
export const Messages = {
  unexpectedApiError: 'Unexpected API error',
  lowMemory: 'LowMemory',
  deviceMetrics: 'DeviceMetrics',
  returnFromBackground: 'ReturnFromBackground',
  wasOfflineForSeconds: 'WasOfflineForSeconds',
  showProviderInactiveModal: 'ShowProviderInactiveModal',
  logoutClicked: 'LogoutClicked',
  orderFlow: 'orderFlow',
  orderHistory: 'orderHistory',
  menuManagement: 'menuManagement',
  appEntryRender: 'appEntryRender',
  appEntryRenderCleanup: 'appEntryRenderCleanup',
  appNavigationRender: 'appNavigationRender',
  appNavigationRenderCleanup: 'appNavigationRenderCleanup',
  appClosed: 'appClosed',
  activityStatusChangeRequest: 'activityStatusChangeRequest',
  successfulAccountRecovery: 'successfulAccountRecovery',
  versionUpdateRequest: 'versionUpdateRequest',
  versionUpdateResponse: 'versionUpdateResponse',
  closeButtonPressed: 'closeButtonPressed',
  printerOperation: 'printerOperation',
  authFailure: 'authFailure',
  restartDueToCriticalSettingsChange: 'restartDueToCriticalSettingsChange',
  versionDifference: 'versionDifference',
  rootedDeviceInfo: 'rootedDeviceInfo',
  credentialsStatus: 'credentialsStatus',
  cookingTimeFeedbackOverlay: 'cookingTimeFeedbackOverlay',
  isCookingTimeFeedbackOverlayMuted: 'isCookingTimeFeedbackOverlayMuted',
  pollingRequested: 'pollingRequested',
  pollingRequestNotSatisfied: 'pollingRequestNotSatisfied',
  pollingStarted: 'pollingStarted',
  pollingStopped: 'pollingStopped',
  orderStatusUpdateFailed: 'orderStatusUpdateFailed',
  navigationPrevented: 'navigationPrevented',
  pushNotificationTokenSetupSuccess: 'pushNotificationTokenSetupSuccess',
  pushNotificationTokenSetupFailure: 'pushNotificationTokenSetupFailure',
  orderETA: 'orderETA',
  pollingOrdersMarkedToBeHidden: 'pollingOrdersMarkedToBeHidden',
  brazeSubscribed: 'subscribedToBrazePushNotifications',
  brazeUnsubscribed: 'unsubscribedFromBrazePushNotifications',
  brazeNotificationEvent: 'brazeNotificationEvent',
  missedOrders: 'missedOrders',
  touchSpam: 'touchSpam',
  missingOrderAlertTypeWhileShowingAlert: 'missingOrderAlertTypeWhileShowingAlert',
  newOrdersReceived: 'newOrdersReceived',
  incomingOrderAlertTruncated: 'incomingOrderAlertTruncated',
  blobRegistryFlushed: 'blobRegistryFlushed',
  triedToEnqueueAuthAnalyticsEventsWhileLoggedOut: 'triedToEnqueueAuthAnalyticsEventsWhileLoggedOut',
  skippedSendingAuthAnalyticsEventsWhileLoggedOut: 'skippedSendingAuthAnalyticsEventsWhileLoggedOut',
  playingTestNotificationSound: 'playingTestNotificationSound',
  orderActionButtonShown: 'orderActionButtonShown',
  orderActionButtonPressed: 'orderActionButtonPressed',
  orderListUpdated: 'orderListUpdated',
  orderRequestSent: 'orderRequestSent',
  orderRequestSkipped: 'orderRequestSkipped',
  debugLog: 'debugLog',
} as const;

/** The values of the fields `operation`, `action` and `orientation`. */
export const PrinterOperation = {
  ReceiptPrintSucceeded: 'ReceiptPrintSucceeded',
  ReceiptPrintFailed: 'ReceiptPrintFailed',
} as const;

export const OrderFlowAction = { stateChange: 'stateChange' } as const;

export const MenuManagementAction = {
  search: 'search',
  showSoldOutOrHiddenItems: 'showSoldOutOrHiddenItems',
  skipSoldOutReminder: 'skipSoldOutReminder',
  skipHiddenItemsReminder: 'skipHiddenItemsReminder',
} as const;

export const Orientation = { landscape: 'landscape', portrait: 'portrait' } as const;

/** The levels of the platform's app log. */
export const Level = {
  critical: 'critical',
  error: 'error',
  warning: 'warning',
  notice: 'notice',
  info: 'info',
  debug: 'debug',
  trace: 'trace',
} as const;
export type Level = keyof typeof Level;

const levels: Record<string, Level | undefined> = { warn: 'warning', error: 'error', info: 'info', debug: 'debug' };

export const mapToLogLevel = (level: string): Level => {
  const mapped = levels[level];
  if (!mapped) throw new Error(`Unknown log level: ${level}`);
  return mapped;
};
