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
import { OPENS_AFTER_MS } from './world/Eaters';
import { Line } from './world/Line';
import { openWorld, type World } from './world/openWorld';
import type { Account } from './world/shifts';
import { isPoll } from './world/troubles';

const MONDAY = Date.UTC(2026, 0, 5);
const SECOND = 1000;
/** What a trouble held up may still come. */
const CALM_AFTER_MS = 60 * SECOND;
/** So long before its end, a shift does nothing but finish its orders. */
const LAST_ERRAND_MS = 3600 * SECOND;
/** A battery was empty, or somebody touched the settings. */
const LARGEST_CLOCK_ERROR_MS = 6 * 3600 * SECOND;
/** From the tap until all is over that follows from it. */
const LONGEST_COMMAND_MS = 2 * SECOND;

const hoursUntilSix = [{ start_at_minutes_from_midnight: 0, stop_at_minutes_from_midnight: 18 * 60 }];
/** The owner keeps the kitchen open longer than the tablet knows. */
const schedule = Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, hoursUntilSix]));

/** How much there was since the beginning. */
export interface Totals {
  orders: number;
  commands: number;
  receipts: number;
  /** Of the app. */
  starts: number;
}

/** The orders that wait to be accepted, as a polling answer tells it. */
const readWaiting = (body: string) => {
  const { orders }: { orders: { order_id: number; provider_state: string }[] } = JSON.parse(body).data;
  return orders
    .filter(({ provider_state }) => provider_state === 'waiting_confirmation')
    .map(({ order_id }) => order_id);
};

/** A tablet, those who work with it, and those who watch it. */
export class Kitchen {
  readonly clock = new FakeClock(MONDAY);
  readonly world: World;
  readonly watches: Watches;
  readonly tablet: Tablet;
  private canFetchOrders = true;
  private lastWeather = '';
  /** The app has polled since somebody signed in, or could have long ago; from then on it has to. */
  private isAtWork = false;
  /** The hardest moment for the app to end in. */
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
      layLine: () => new Line({ clock, platform, replica, weather, onAnswer: this.noteAnswer }),
      watcher: { onAction: this.noteAction },
    });
  }

  async open() {
    await Promise.all([this.tablet.start(), this.clock.runUntil(this.clock.now + 10 * SECOND)]);
    this.tick();
  }

  /** Another account takes over the tablet. */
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
    await this.insist(isSignedOut, (app) => app.dispatch(requestLogout({ shouldResetToken: true })));
    staff.providerIds = provider_ids;
    this.watches.reset();
    await this.insist(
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
      orders: world.eaters.orderCount,
      commands: watches.findings.cases.command,
      receipts: watches.findings.cases.receipt,
      starts: tablet.runs,
    };
  }

  /** Orders come from a little after the beginning until well before the end, and the tablet goes off and on. */
  async work(milliseconds: number, restarts: number) {
    const { clock } = this;
    const end = clock.now + milliseconds;
    const { eaters, errands, headquarters, staff } = this.world;
    eaters.visit(staff.providerIds, clock.now, end);
    staff.lastOrdersAt = end - LAST_ERRAND_MS;
    clock.after(OPENS_AFTER_MS - SECOND, () => this.lookForGrowth());
    headquarters.visit(staff.providerIds, staff.lastOrdersAt);
    void errands.run(
      staff.lastOrdersAt,
      () => this.tablet.app,
      (app) => staff.touch(app),
    );
    const { tabletDice: dice } = this.world;
    for (let count = 0; count < restarts; count += 1) {
      clock.after(dice.between(0, milliseconds), () => {
        if (dice.isOneIn(2)) this.restart('somebody pulled the plug');
        else this.endsWithNextCommand = true;
      });
    }
    await clock.runUntil(end);
    this.lookForGrowth();
  }

  /** Compares what there is at a moment without orders with earlier ones. */
  private lookForGrowth() {
    const { tablet, watches, world } = this;
    const run = `${tablet.runs} ${world.staff.login?.username}`;
    world.platform.forgetPast();
    // Before it has signed in, an app holds next to nothing.
    if (tablet.app?.getState().order.isPolling) watches.growth.compare(tablet.app, run, this.clock.appTimerCount);
  }

  /** Asks the app for something until it is so: it may be starting, or have no connection. */
  private async insist(isDone: (app: App) => boolean, ask: (app: App) => void) {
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
    if (app.wantsRestart()) return this.restart('it wants to');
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
    clock.after(this.world.tabletDice.between(0, LONGEST_COMMAND_MS), () => this.restart('with a command under way'));
  };

  private readonly noteAnswer = (operation: string, isGood: boolean, body: string) => {
    if (isGood) this.watches.onAnswer(operation, this.isCalm());
    if (operation === 'getOrdersByIdsForProviders') this.canFetchOrders = isGood;
    if (!isPoll(operation) || !isGood) return () => {};
    const waiting = readWaiting(body);
    return () => this.watches.onPoll(waiting, this.canFetchOrders);
  };
}
