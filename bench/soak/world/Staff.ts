import {
  hideOrderAlertAction,
  hideOrderStateTransitionErrorModal,
  runOrderCommandAction,
  sortOrdersAction,
} from '@/rdx/order/actions';
import { isBaseVirtualOrder, type OrderCommand, type OrderInfo } from '@/rdx/order/types';
import { authenticateAsync, notifyUserActivityAction } from '@/rdx/session/actions';
import type { Dice } from '../../../sandbox/content/dice';
import type { App } from '../app/App';
import type { FakeClock } from '../FakeClock';
import { answerNotice, isCovered } from './answerNotice';
import { CookingTimes } from './CookingTimes';
import { chooseCommand } from './chooseCommand';

interface Login {
  username: string;
  password: string;
}

/** With this many commands pending, staff see that the connection is slow, and wait. */
const MAX_WAITING = 4;

/** A busy cook: comes to the tablet when it rings, or to check on an order, and then does everything there is to do. */
export class Staff {
  login: Login | null = null;
  providerIds: readonly number[] = [];
  /** From this time on, staff only finish open orders. */
  lastOrdersAt = 0;
  touchedAt = 0;
  dismissedAt = 0;
  private nextLookAt = 0;
  private isComing = false;
  private readonly cookingTimes: CookingTimes;

  constructor(
    private readonly clock: FakeClock,
    private readonly dice: Dice,
  ) {
    this.cookingTimes = new CookingTimes(clock, dice);
  }

  /** Called once a second. */
  tick(app: App) {
    const { clock, dice } = this;
    if (app.isRinging() && !this.isComing) {
      this.isComing = true;
      // Sometimes nobody is in the kitchen.
      const seconds = dice.isOneIn(25) ? dice.between(120, 600) : dice.between(2, 40);
      this.nextLookAt = clock.now + 1000 * seconds;
    }
    if (clock.now < this.nextLookAt) return;
    if (isCovered(app) && !this.isComing && clock.now < this.lastOrdersAt && dice.isOneIn(2)) {
      // Staff ignore the warning, and come back when an order rings, or much later.
      this.nextLookAt = Math.min(clock.now + 1000 * dice.between(600, 2400), this.lastOrdersAt);
      return;
    }
    this.isComing = false;
    app.setInFront(true);
    const hasWorked = this.takeStep(app) && this.takeStep(app);
    this.nextLookAt = clock.now + 1000 * (hasWorked ? dice.between(1, 3) : dice.between(10, 120));
  }

  /** Tells the app about a touch. Whoever touches the tablet has also seen its orders. */
  touch(app: App) {
    this.touchedAt = this.clock.now;
    app.dispatch(notifyUserActivityAction());
  }

  /** Does one thing; returns false when there is nothing to do. */
  private takeStep(app: App) {
    const state = app.getState();
    if (state.transientSession.currentAuthState === 'unauthorized') return this.signIn(app);
    if (!isCovered(app) && state.order.visibleOrderAlertType) return this.dismissAlert(app);
    const [failedOrderId] = Object.keys(state.order.showOrderStateTransitionErrorModal);
    if (failedOrderId) {
      this.touch(app);
      app.dispatch(hideOrderStateTransitionErrorModal({ orderId: failedOrderId }));
      return true;
    }
    return this.answerNotice(app) || this.answerCashQuestion(app) || this.workOnOrder(app);
  }

  private signIn(app: App) {
    if (!this.login || app.getState().transientSession.isLoggingIn) return false;
    app.dispatch(authenticateAsync.request(this.login));
    return true;
  }

  private dismissAlert(app: App) {
    const alertType = app.getState().order.visibleOrderAlertType ?? 'incomingOrder';
    this.dismissedAt = this.clock.now;
    const timestamp = TarvAdjustedDate.now();
    app.dispatch(hideOrderAlertAction({ alertType, timestamp, isManual: true, shouldNavigate: true }));
    this.touch(app);
    return true;
  }

  private answerNotice(app: App) {
    const answer = answerNotice(app, this.dice);
    if (!answer) return false;
    this.touch(app);
    app.dispatch(answer);
    return true;
  }

  private answerCashQuestion(app: App) {
    const { cash, order } = app.getState();
    const info = order.ordersMap[cash.orderIdPendingPaymentConfirmation ?? ''];
    if (!info) return false;
    const isPaid = !this.dice.isOneIn(10);
    const kind = cash.shouldShowTakeawayPaymentConfirmationDialog
      ? 'TAKEAWAY'
      : cash.shouldShowOwnDeliveryPaymentConfirmationDialog
        ? 'OWN_DELIVERY'
        : 'COURIER';
    const type = `DO_${isPaid ? 'CONFIRM' : 'REJECT'}_${kind}_CASH` as const;
    return this.tap(app, { type, payload: { order_id: info.full_order_id } }, info);
  }

  private workOnOrder(app: App) {
    const { order } = app.getState();
    const orders = Object.values(order.ordersMap);
    const unseen = orders.filter((info) => !info.is_visible && info.notification_pin?.type === 'UNACCEPTED');
    if (unseen.some((info) => !isBaseVirtualOrder(info))) {
      this.touch(app);
      app.dispatch(sortOrdersAction({ shouldSelectFirstIncomingOrder: true }));
      return true;
    }
    for (const info of orders) {
      const command = info.is_visible && this.cookingTimes.isReadyFor(info) && chooseCommand(info, this.dice);
      if (command && this.tap(app, command, info)) return true;
    }
    this.cookingTimes.keepOnly(order.ordersMap);
    return false;
  }

  /** Like the app's buttons, does nothing while a command of the order is pending. */
  private tap(app: App, command: OrderCommand, info: OrderInfo) {
    const orderId = info.full_order_id;
    const { pendingActions, pendingOrderTransitionRequests } = app.getState().order;
    if (orderId in pendingActions || orderId in pendingOrderTransitionRequests) return false;
    if (Object.keys(pendingOrderTransitionRequests).length >= MAX_WAITING) return false;
    app.dispatch(runOrderCommandAction(command));
    this.touch(app);
    return true;
  }
}
