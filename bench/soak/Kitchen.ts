import type { Action } from '@reduxjs/toolkit';
import { runOrderCommandAction } from '@/rdx/order/actions';
import {
  selectIsAutomaticPrintingEnabledInSettings,
  setAutomaticPrintingEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
} from '@/rdx/printer/slice';
import { requestLogout } from '@/rdx/transientSession/slice';
import type { App } from './app/App';
import type { StartApp } from './app/startApp';
import { FakeClock } from './FakeClock';
import { Tablet } from './Tablet';
import { Watches } from './watch/Watches';
import { OPENS_AFTER_MS } from './world/Customers';
import { FakeNetwork } from './world/FakeNetwork';
import { openWorld, type World } from './world/openWorld';
import type { Account } from './world/shifts';
import { isPoll } from './world/troubles';

const MONDAY = Date.UTC(2026, 0, 5);
const SECOND = 1000;
/** After a trouble, delayed responses can still arrive for this long. */
const CALM_AFTER_MS = 60 * SECOND;
/** In this last part of a shift, staff only finish their orders. */
const LAST_ERRAND_MS = 3600 * SECOND;
/** Clocks are wrong after an empty battery, or by a wrong setting. */
const LARGEST_CLOCK_ERROR_MS = 6 * 3600 * SECOND;
/** The longest time from the tap until a command is completed. */
const LONGEST_COMMAND_MS = 2 * SECOND;

const hoursUntilSix = [{ start_at_minutes_from_midnight: 0, stop_at_minutes_from_midnight: 18 * 60 }];
/** The owner keeps the kitchen open longer than the tablet knows. */
const schedule = Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, hoursUntilSix]));

/** Counts since the start of the simulation. */
export interface Totals {
  orders: number;
  commands: number;
  receipts: number;
  /** How often the app was started. */
  starts: number;
}

/** The orders in a polling response that wait to be accepted. */
const readWaiting = (body: string) => {
  const { orders }: { orders: { order_id: number; provider_state: string }[] } = JSON.parse(body).data;
  return orders
    .filter(({ provider_state }) => provider_state === 'waiting_confirmation')
    .map(({ order_id }) => order_id);
};

/** Simulates one tablet: runs the app, the world around it, and the checks (`watches`). */
export class Kitchen {
  readonly clock = new FakeClock(MONDAY);
  readonly world: World;
  readonly watches: Watches;
  readonly tablet: Tablet;
  private canFetchOrders = true;
  private lastWeather = '';
  /** Whether the checks run: from the app's first poll on, or as soon as it should have polled. */
  private isAtWork = false;
  /** The app restarts while its next command is pending, which is the hardest case. */
  private endsWithNextCommand = false;

  constructor(seed: number, loadApp: () => StartApp) {
    this.clock.install();
    const { clock } = this;
    this.world = openWorld(clock, seed);
    const { platform, replica, weather } = this.world;
    this.watches = new Watches(clock, this.world);
    this.tablet = new Tablet({
      clock,
      loadApp,
      createNetwork: () => new FakeNetwork({ clock, platform, replica, weather, onAnswer: this.noteAnswer }),
      watcher: { onAction: this.noteAction },
    });
  }

  async open() {
    await Promise.all([this.tablet.start(), this.clock.runUntil(this.clock.now + 10 * SECOND)]);
    this.tick();
  }

  /** Signs in to a new account. */
  async change({ kind, flow }: Account) {
    const { platform, staff } = this.world;
    const { username, password, provider_ids } = platform.operator.addAccount({ kind });
    for (const provider_id of provider_ids) {
      const settings = platform.readProvider(provider_id)?.info.provider_settings;
      if (!settings) continue;
      const provider_settings = { ...settings, order_flow_settings: flow ?? settings.order_flow_settings };
      platform.operator.changeProvider({ provider_id, provider_settings, schedule, average_cooking_time: 480 });
    }
    staff.login = { username, password };
    const isSignedOut = (app: App) => !app.getState().session.credentials.refreshToken;
    await this.repeatUntil(isSignedOut, (app) => app.dispatch(requestLogout({ shouldResetToken: true })));
    staff.providerIds = provider_ids;
    this.watches.reset();
    await this.repeatUntil(
      ({ getState }) => selectIsAutomaticPrintingEnabledInSettings(getState()),
      ({ dispatch }) => {
        dispatch(setPrintingEnabledInSettingsAction(true));
        dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
      },
    );
  }

  count(): Totals {
    const { tablet, watches, world } = this;
    return {
      orders: world.customers.orderCount,
      commands: watches.findings.cases.command,
      receipts: watches.findings.cases.receipt,
      starts: tablet.runs,
    };
  }

  /** Simulates a shift: orders come, staff work on them, and the tablet restarts at random times. */
  async work(milliseconds: number, restarts: number) {
    const { clock } = this;
    const end = clock.now + milliseconds;
    const { customers, errands, headquarters, staff } = this.world;
    customers.scheduleShift(staff.providerIds, clock.now, end);
    staff.lastOrdersAt = end - LAST_ERRAND_MS;
    clock.after(OPENS_AFTER_MS - SECOND, () => this.lookForGrowth());
    headquarters.scheduleShift(staff.providerIds, staff.lastOrdersAt);
    void errands.run(
      staff.lastOrdersAt,
      () => this.tablet.app,
      (app) => staff.touch(app),
    );
    const { tabletDice: dice } = this.world;
    for (let count = 0; count < restarts; count += 1) {
      clock.after(dice.between(0, milliseconds), () => {
        if (dice.isOneIn(2)) this.restart('power cut');
        else this.endsWithNextCommand = true;
      });
    }
    await clock.runUntil(end);
    this.lookForGrowth();
  }

  /** Looks for memory leaks: compares the app's state with earlier times at which there were no open orders either. */
  private lookForGrowth() {
    const { tablet, watches, world } = this;
    const run = `${tablet.runs} ${world.staff.login?.username}`;
    world.platform.forgetPast();
    // Before signing in, the app's state is too small to compare.
    if (tablet.app?.getState().order.isPolling) watches.growth.compare(tablet.app, run, this.clock.appTimerCount);
  }

  /** Repeats an action until it has succeeded, because the app may be starting or offline. */
  private async repeatUntil(isDone: (app: App) => boolean, ask: (app: App) => void) {
    for (;;) {
      const { app } = this.tablet;
      if (app && isDone(app)) return;
      if (app) ask(app);
      await this.clock.runUntil(this.clock.now + 30 * SECOND);
    }
  }

  private restart(why: string) {
    this.watches.findings.note(`§ the app restarts: ${why}`);
    this.watches.reset();
    const { tabletDice: dice } = this.world;
    this.clock.deviceError = dice.isOneIn(3) ? dice.between(-LARGEST_CLOCK_ERROR_MS, LARGEST_CLOCK_ERROR_MS) : 0;
    this.tablet.restart(dice.isOneIn(3));
  }

  private tick() {
    const { clock, tablet, watches } = this;
    const { staff, weather } = this.world;
    clock.after(SECOND, () => this.tick());
    if (weather.name !== this.lastWeather) watches.findings.note(`§ ${weather.name}`);
    this.lastWeather = weather.name;
    tablet.setOnline(weather.isTabletOnline);
    const { app } = tablet;
    if (!app) return;
    if (app.wantsRestart()) return this.restart('requested by the app');
    staff.tick(app);
    const { order, session } = app.getState();
    if (order.isPolling || (session.credentials.refreshToken && this.isCalm())) this.isAtWork = true;
    if (!session.credentials.refreshToken && this.isAtWork) {
      this.isAtWork = false;
      watches.reset();
    }
    if (this.isAtWork) watches.tick(app);
  }

  private isCalm() {
    const { clearSince } = this.world.weather;
    return clearSince !== null && this.clock.now - clearSince > CALM_AFTER_MS;
  }

  private readonly noteAction = (action: Action) => {
    const { clock, tablet, watches } = this;
    if (!tablet.app) return;
    watches.onAction(action, tablet.app);
    if (!this.endsWithNextCommand || !runOrderCommandAction.match(action)) return;
    this.endsWithNextCommand = false;
    clock.after(this.world.tabletDice.between(0, LONGEST_COMMAND_MS), () => this.restart('while a command is pending'));
  };

  private readonly noteAnswer = (operation: string, isGood: boolean, body: string) => {
    if (isGood) this.watches.onAnswer(operation, this.isCalm());
    if (operation === 'getOrdersByIdsForProviders') this.canFetchOrders = isGood;
    if (!isPoll(operation) || !isGood) return () => {};
    const waiting = readWaiting(body);
    return () => this.watches.onPoll(waiting, this.canFetchOrders);
  };
}
