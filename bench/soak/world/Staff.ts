import {
  hideOrderAlertAction,
  hideOrderStateTransitionErrorModal,
  runOrderCommandAction,
  setPendingOrderTransitionRequest,
  sortOrdersAction,
} from '@/rdx/order/actions';
import {
  checkOrderCommandHasLoadingIndicator,
  isBaseVirtualOrder,
  type OrderCommand,
  type OrderInfo,
} from '@/rdx/order/types';
import { authenticateAsync, notifyUserActivityAction } from '@/rdx/session/actions';
import type { Dice } from '../../../sandbox/content/dice';
import type { App } from '../app/App';
import type { FakeClock } from '../FakeClock';
import { answerNotice, isCovered } from './answerNotice';
import { chooseCommand } from './chooseCommand';
import { Stove } from './Stove';

interface Login {
  username: string;
  password: string;
}

/** Who sees so many buttons wait has seen that the line is slow, and taps no further one. */
const MOST_WAITING = 4;

/** A cook with other things to do: comes when it rings, or to look after an order, and does all there is to do. */
export class Staff {
  login: Login | null = null;
  /** The kitchens that they look after. */
  providerIds: readonly number[] = [];
  /** From then on they only finish what is there. */
  lastOrdersAt = 0;
  touchedAt = 0;
  dismissedAt = 0;
  private nextLookAt = 0;
  private hasHeard = false;
  private readonly stove: Stove;

  constructor(
    private readonly clock: FakeClock,
    private readonly dice: Dice,
  ) {
    this.stove = new Stove(clock, dice);
  }

  /** Once a second. */
  tick(app: App) {
    const { clock, dice } = this;
    if (app.isRinging() && !this.hasHeard) {
      this.hasHeard = true;
      // Now and then nobody is in the kitchen.
      const seconds = dice.isOneIn(25) ? dice.between(120, 600) : dice.between(2, 40);
      this.nextLookAt = clock.now + 1000 * seconds;
    }
    if (clock.now < this.nextLookAt) return;
    if (isCovered(app) && !this.hasHeard && clock.now < this.lastOrdersAt && dice.isOneIn(2)) {
      // They leave the warning as it is, and come back when an order rings, or much later.
      this.nextLookAt = Math.min(clock.now + 1000 * dice.between(600, 2400), this.lastOrdersAt);
      return;
    }
    this.hasHeard = false;
    app.setInFront(true);
    const hasWorked = this.takeStep(app) && this.takeStep(app);
    this.nextLookAt = clock.now + 1000 * (hasWorked ? dice.between(1, 3) : dice.between(10, 120));
  }

  /** Somebody is at the tablet, and knows of the orders. */
  touch(app: App) {
    this.touchedAt = this.clock.now;
    app.dispatch(notifyUserActivityAction());
  }

  /** One tap; false when there is nothing to do. */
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
      const command = info.is_visible && this.stove.isReadyFor(info) && chooseCommand(info, this.dice);
      if (command && this.tap(app, command, info)) return true;
    }
    this.stove.forgetAllBut(order.ordersMap);
    return false;
  }

  /** As the buttons do it: nothing while the order is busy. */
  private tap(app: App, command: OrderCommand, info: OrderInfo) {
    const orderId = info.full_order_id;
    const { pendingActions, pendingOrderTransitionRequests } = app.getState().order;
    if (orderId in pendingActions || orderId in pendingOrderTransitionRequests) return false;
    if (Object.keys(pendingOrderTransitionRequests).length >= MOST_WAITING) return false;
    if (checkOrderCommandHasLoadingIndicator(command)) app.dispatch(setPendingOrderTransitionRequest(orderId));
    app.dispatch(runOrderCommandAction(command));
    this.touch(app);
    return true;
  }
}
