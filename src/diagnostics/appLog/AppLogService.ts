import type { CookingTimeFeedback } from '@/api/contract/records/order';
import { getVolumeLevels } from '@/foundation/device/deviceQueries';
import { logger } from '@/foundation/logger';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type { RootState } from '@/rdx/allReducers';
import { selectCookingTimeFeedbackMuteSettings } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import type { DevicePublicInfo } from '@/rdx/system/selectorsOfDevice';
import { cleanObject, describeApiError, getOrderCookingTimeOverlayLogData } from './recordFields';
import {
  type MenuManagementAction,
  Messages,
  type OrderFlowAction,
  type Orientation,
  type PrinterOperation,
} from './vocabulary';

type Fields = Record<string, unknown>;

interface LogRecord {
  message: string;
  data: Fields;
  level: 'debug' | 'info' | 'warn' | 'error';
}

interface NavigationMetadata {
  isNavServiceDirty?: boolean;
  navServiceId?: string;
}

interface OrderActionButtonFields extends Fields {
  orderId: number;
  fullOrderId: string;
  actionName: string;
}

/** Writes the records of the platform's app log, with a method for each. */
export class AppLogService {
  async log({ message, data, level }: LogRecord) {
    logger[level](message, data, 'appLog');
  }

  // The app and the device

  appEntryRender(metadata: NavigationMetadata) {
    return this.info(Messages.appEntryRender, { ...metadata });
  }

  appEntryRenderCleanup(metadata: NavigationMetadata) {
    return this.info(Messages.appEntryRenderCleanup, { ...metadata });
  }

  appNavigationRender(metadata: NavigationMetadata) {
    return this.info(Messages.appNavigationRender, { ...metadata });
  }

  appNavigationRenderCleanup(metadata: NavigationMetadata) {
    return this.info(Messages.appNavigationRenderCleanup, { ...metadata });
  }

  navigationPrevented(state: Fields, routeOrActionType: string) {
    return this.info(Messages.navigationPrevented, { ...state, routeOrActionType });
  }

  closeButtonPressed(orientation: keyof typeof Orientation) {
    return this.info(Messages.closeButtonPressed, { orientation });
  }

  appClosed(isKilled: boolean) {
    return this.info(Messages.appClosed, { isKilled });
  }

  returnFromBackground(wasInBackgroundInSeconds: number) {
    return this.info(Messages.returnFromBackground, { wasInBackgroundInSeconds });
  }

  wasOfflineForSeconds(wasOfflineForSeconds: number) {
    return this.info(Messages.wasOfflineForSeconds, { wasOfflineForSeconds });
  }

  async deviceMetrics(metrics: object) {
    const copy = cleanObject(metrics);
    if (copy) await this.info(Messages.deviceMetrics, copy);
  }

  rootedDevice(devicePublicInfo: DevicePublicInfo) {
    return this.info(Messages.rootedDeviceInfo, { devicePublicInfo });
  }

  restartDueToCriticalSettingsChange(prevTimestamp: number, newTimestamp: number) {
    return this.info(Messages.restartDueToCriticalSettingsChange, { prevTimestamp, newTimestamp });
  }

  blobRegistryFlushed(blobRegistrySize: number, flushDurationMillis: number) {
    const data = { blobRegistrySize, flushDurationMillis };
    return this.log({ message: Messages.blobRegistryFlushed, data, level: 'error' });
  }

  versionDifference(installedAppVersion: string, currentAppVersionInState: string) {
    return this.info(Messages.versionDifference, { installedAppVersion, currentAppVersionInState });
  }

  versionUpdateRequest(appVersion: string, codePushVersion: string) {
    return this.info(Messages.versionUpdateRequest, { appVersion, codePushVersion });
  }

  versionUpdateResponse(appVersionState: string) {
    return this.info(Messages.versionUpdateResponse, { appVersionState });
  }

  // The account

  logoutClicked() {
    return this.info(Messages.logoutClicked);
  }

  async authFailure(serverError: unknown, login: string) {
    const copy = cleanObject(serverError);
    if (copy) await this.info(Messages.authFailure, { login, serverError: copy });
  }

  successfulAccountRecovery(username: string) {
    return this.info(Messages.successfulAccountRecovery, { username });
  }

  credentialsStatus({ username, password }: { username?: string; password?: string }) {
    const credentialsMmkv = { username: username || 'no', password: password ? 'yes' : 'no' };
    return this.info(Messages.credentialsStatus, { credentialsMmkv });
  }

  activityStatusChangeRequest(requestedStatus: string, transitionToActiveAfterSeconds?: number) {
    const isIndefinite = !transitionToActiveAfterSeconds;
    const data = { requestedStatus, isIndefinite, transitionToActiveAfterSeconds };
    return this.info(Messages.activityStatusChangeRequest, data);
  }

  showProviderInactiveModal() {
    return this.info(Messages.showProviderInactiveModal);
  }

  // Orders

  pollingRequested() {
    return this.info(Messages.pollingRequested);
  }

  pollingRequestNotSatisfied(conditions: {
    isLoggedIn: boolean;
    isProviderInfoAvailable: boolean;
    isShardingKeyAvailable: boolean;
  }) {
    return this.info(Messages.pollingRequestNotSatisfied, conditions);
  }

  pollingStarted() {
    return this.info(Messages.pollingStarted);
  }

  pollingStopped() {
    return this.info(Messages.pollingStopped);
  }

  pollingOrdersMarkedToBeHidden(orderIds: (number | string)[], fields: Fields = {}) {
    return this.info(Messages.pollingOrdersMarkedToBeHidden, { ...fields, orderIds: JSON.stringify(orderIds) });
  }

  newOrdersReceived(orderIds: (number | string)[]) {
    return this.info(Messages.newOrdersReceived, { orderIds: JSON.stringify(orderIds) });
  }

  missedOrders(orderIds: (number | string)[], fields: Fields) {
    return this.info(Messages.missedOrders, { ...fields, orderIds: JSON.stringify(orderIds) });
  }

  touchSpam(fields: { eventCount: number; windowSizeSeconds: number; withOrderAlert: string | null }) {
    return this.info(Messages.touchSpam, fields);
  }

  tappedOrderAlertWithoutOrderAlertType() {
    return this.info(Messages.missingOrderAlertTypeWhileShowingAlert);
  }

  incomingOrderAlertTruncated({ activeOrderIds, ...fields }: Fields) {
    const data = { ...fields, activeOrderIds: JSON.stringify(activeOrderIds) };
    return this.info(Messages.incomingOrderAlertTruncated, data);
  }

  orderFlowAction(
    action: keyof typeof OrderFlowAction,
    state: string,
    orderId: string,
    order?: Pick<OrderInfo, 'dispatch_type' | 'delivery_type'> | null,
  ) {
    const dispatchType = String(order?.dispatch_type ?? 'unknown');
    const deliveryType = String(order?.delivery_type ?? 'unknown');
    return this.info(Messages.orderFlow, { action, state, orderId, dispatchType, deliveryType });
  }

  apiError(error: unknown, note?: string, additionalData?: object) {
    const data = describeApiError(error, note, additionalData);
    return this.log({ message: Messages.unexpectedApiError, data, level: 'warn' });
  }

  orderStatusUpdateError(orderId: string, optimisticState: unknown, actualState: unknown) {
    const data = { orderId, optimisticState: String(optimisticState), actualState: String(actualState) };
    return this.log({ message: Messages.orderStatusUpdateFailed, data, level: 'warn' });
  }

  orderETA(orderId: string, fields: Fields) {
    return this.info(Messages.orderETA, { orderId, ...fields });
  }

  orderListUpdated(orders: Fields[]) {
    return this.info(Messages.orderListUpdated, { orders });
  }

  orderActionButtonShown(fields: OrderActionButtonFields) {
    return this.info(Messages.orderActionButtonShown, fields);
  }

  orderActionButtonPressed(fields: OrderActionButtonFields) {
    return this.info(Messages.orderActionButtonPressed, fields);
  }

  showCookingTimeFeedbackOverlay(orderId: string, overlayData?: CookingTimeFeedback | null) {
    const data = { orderId, ...getOrderCookingTimeOverlayLogData(overlayData) };
    return this.info(Messages.cookingTimeFeedbackOverlay, data);
  }

  showIsCookingTimeFeedbackOverlayMuted(orderId: string, state: RootState, overlayData?: CookingTimeFeedback | null) {
    return this.info(Messages.isCookingTimeFeedbackOverlayMuted, {
      orderId,
      cookingTimeFeedbackMuteSettings: selectCookingTimeFeedbackMuteSettings(state),
      orderCookingTimeOverlayLogData: getOrderCookingTimeOverlayLogData(overlayData),
    });
  }

  printOperation(operation: keyof typeof PrinterOperation, fields: Fields) {
    return this.info(Messages.printerOperation, { operation, ...fields });
  }

  // Menu, sounds and pushes

  menuManagementAction(action: keyof typeof MenuManagementAction) {
    return this.info(Messages.menuManagement, { action });
  }

  async playingTestNotificationSound(soundName: AudioName) {
    const volumeLevels = await getVolumeLevels();
    await this.info(Messages.playingTestNotificationSound, { soundName, volumeLevels });
  }

  pushNotificationConfigurationSuccess() {
    return this.info(Messages.pushNotificationTokenSetupSuccess);
  }

  pushNotificationConfigurationFailure() {
    return this.info(Messages.pushNotificationTokenSetupFailure);
  }

  brazeSubscribed(userId: string) {
    return this.info(Messages.brazeSubscribed, { userId });
  }

  brazeUnsubscribed() {
    return this.info(Messages.brazeUnsubscribed);
  }

  brazeNotificationEvent(event: unknown) {
    return this.info(Messages.brazeNotificationEvent, { event });
  }

  // Analytics events that can't be sent

  async triedToEnqueueAuthAnalyticsEventsWhileLoggedOut(eventType: string, events: unknown) {
    if (!cleanObject(events)) return;
    const message = Messages.triedToEnqueueAuthAnalyticsEventsWhileLoggedOut;
    await this.log({ message, data: { eventType, events }, level: 'debug' });
  }

  skippedSendingAuthAnalyticsEventsWhileLoggedOut(events: { type: string }[]) {
    const eventTypes = [...new Set(events.map(({ type }) => type))];
    const data = { eventTypes, events: cleanObject(events), eventCount: events.length };
    return this.log({ message: Messages.skippedSendingAuthAnalyticsEventsWhileLoggedOut, data, level: 'debug' });
  }

  private info(message: string, data: Fields = {}) {
    return this.log({ message, data, level: 'info' });
  }
}
