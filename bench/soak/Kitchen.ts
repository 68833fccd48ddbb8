import { setAutomaticPrintingEnabledInSettingsAction, setPrintingEnabledInSettingsAction } from '@/rdx/printer/actions';
import { selectIsAutomaticPrintingEnabledInSettings } from '@/rdx/printer/selectors';
import { requestLogout } from '@/rdx/transientSession/actions';
import type { App } from './app/App';
import type { StartApp } from './app/startApp';
import { FakeClock } from './FakeClock';
import { Tablet } from './Tablet';
import { Watches } from './watch/Watches';
import { OPENS_AFTER_MS } from './world/Eaters';
import { Line } from './world/Line';
import { openWorld, type World } from './world/openWorld';
import type { Account } from './world/shifts';

const MONDAY = Date.UTC(2026, 0, 5);
const SECOND = 1000;
/** What a trouble held up may still come. */
const CALM_AFTER_MS = 60 * SECOND;
/** So long before its end, a shift does nothing but finish its orders. */
const LAST_ERRAND_MS = 3600 * SECOND;

/** How much there was since the beginning. */
export interface Totals {
  orders: number;
  commands: number;
  receipts: number;
  /** Of the app. */
  starts: number;
}

/** A tablet, those who work with it, and those who watch it. */
export class Kitchen {
  readonly clock = new FakeClock(MONDAY);
  readonly world: World;
  readonly watches: Watches;
  readonly tablet: Tablet;
  private providerIds: readonly number[] = [];
  private canFetchOrders = true;
  private lastWeather = '';

  constructor(seed: number, loadApp: () => StartApp) {
    this.clock.install();
    const { clock } = this;
    this.world = openWorld(clock, seed);
    const { platform, weather } = this.world;
    this.watches = new Watches(clock, this.world);
    this.tablet = new Tablet({
      clock,
      loadApp,
      layLine: () => new Line({ clock, platform, weather, onAnswer: this.noteAnswer }),
      watcher: { onAction: (action) => this.tablet.app && this.watches.onAction(action, this.tablet.app) },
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
      platform.operator.changeProvider({ provider_id, provider_settings, average_cooking_time: 480 });
    }
    staff.login = { username, password };
    const isSignedOut = (app: App) => !app.getState().session.credentials.refreshToken;
    await this.insist(isSignedOut, (app) => app.dispatch(requestLogout({ shouldResetToken: true })));
    this.providerIds = provider_ids;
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
      commands: watches.commands.count,
      receipts: watches.receipts.count,
      starts: tablet.runs,
    };
  }

  /** Orders come from a little after the beginning until well before the end, and the tablet goes off and on. */
  async work(milliseconds: number, restarts: number) {
    const { clock } = this;
    const end = clock.now + milliseconds;
    this.world.eaters.visit(this.providerIds, clock.now, end);
    clock.after(OPENS_AFTER_MS - SECOND, () => this.lookForGrowth());
    const { errands, headquarters, staff } = this.world;
    headquarters.visit(this.providerIds, end - LAST_ERRAND_MS);
    void errands.run(
      end - LAST_ERRAND_MS,
      () => this.tablet.app,
      (app) => staff.touch(app),
    );
    for (let count = 0; count < restarts; count += 1) {
      clock.after(this.world.tabletDice.between(0, milliseconds), () => this.restart('somebody pulled the plug'));
    }
    await clock.runUntil(end);
    this.lookForGrowth();
  }

  /** Compares what there is at a moment without orders with earlier ones. */
  private lookForGrowth() {
    const { tablet, watches, world } = this;
    const run = `${tablet.runs} ${world.staff.login?.username}`;
    world.platform.forgetPast();
    if (tablet.app) watches.growth.compare(tablet.app, run, this.clock.appTimerCount);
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
    this.tablet.restart();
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
    if (app.getState().order.isPolling) watches.tick(app);
  }

  private readonly noteAnswer = (operation: string, isGood: boolean) => {
    const { clearSince } = this.world.weather;
    if (isGood) this.watches.onAnswer(operation, clearSince !== null && this.clock.now - clearSince > CALM_AFTER_MS);
    if (operation === 'getOrdersByIdsForProviders') this.canFetchOrders = isGood;
    const isPoll = operation === 'polling' || operation === 'pollForProviders';
    if (!isPoll || !isGood) return () => {};
    const waiting = this.listWaiting();
    return () => this.watches.onPoll(waiting, this.canFetchOrders);
  };

  private listWaiting() {
    const isWaiting = ({ state }: { state: string }) => state === 'waiting_confirmation';
    const orders = this.providerIds.flatMap((id) => [...(this.world.platform.readProvider(id)?.orders.values() ?? [])]);
    return orders.filter(({ parts }) => parts.some(isWaiting)).map(({ id }) => id);
  }
}
