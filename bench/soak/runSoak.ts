import type { Action } from '@reduxjs/toolkit';
import { setAutomaticPrintingEnabledInSettingsAction, setPrintingEnabledInSettingsAction } from '@/rdx/printer/actions';
import { requestLogout } from '@/rdx/transientSession/actions';
import { diceOf } from '../../sandbox/content/dice';
import type { StartApp } from './app/startApp';
import { FakeClock } from './FakeClock';
import { Tablet } from './Tablet';
import { CommandWatch } from './watch/CommandWatch';
import { describeAction } from './watch/describeAction';
import { Findings } from './watch/Findings';
import { GrowthWatch } from './watch/GrowthWatch';
import { OrderWatch } from './watch/OrderWatch';
import { ReceiptWatch } from './watch/ReceiptWatch';
import { RingWatch } from './watch/RingWatch';
import type { Watch } from './watch/Watch';
import { Eaters } from './world/Eaters';
import { Line } from './world/Line';
import { openPlatform } from './world/openPlatform';
import { Staff } from './world/Staff';
import { type Shift, shifts } from './world/shifts';
import { Weather } from './world/Weather';

const MONDAY = Date.UTC(2026, 0, 5);
const SECOND = 1000;
const HOUR = 3600 * SECOND;

export interface SoakOptions {
  seed: number;
  /** How many of the shifts, and how long each of them. */
  days: number;
  hours: number;
  loadApp(): StartApp;
  onDay(name: string, totals: Totals): void;
}

/** How much there was since the beginning. */
export interface Totals {
  orders: number;
  commands: number;
  receipts: number;
  /** Of the app. */
  starts: number;
  megabytes: number;
}

export const runSoak = async ({ seed, days, hours, loadApp, onDay }: SoakOptions) => {
  const clock = new FakeClock(MONDAY);
  clock.install();
  const chance = diceOf(seed);
  const newDice = () => diceOf(chance.between(1, 2 ** 31));
  const appDice = newDice();
  Math.random = () => appDice.between(0, 2 ** 30 - 1) / 2 ** 30;

  const readTime = () => clock.now;
  const platform = openPlatform(clock);
  const weather = new Weather(clock, newDice());
  const eaters = new Eaters(clock, platform, newDice());
  const staff = new Staff(clock, newDice());
  const tabletDice = newDice();

  const findings = new Findings(readTime, 3);
  const commands = new CommandWatch(findings);
  const receipts = new ReceiptWatch(findings);
  const growth = new GrowthWatch(findings);
  const watches: Watch[] = [
    new RingWatch(staff, findings, readTime),
    commands,
    receipts,
    new OrderWatch(platform, weather, findings, readTime),
  ];
  const resetWatches = () => {
    for (const watch of watches) watch.reset?.();
  };

  let providerIds: readonly number[] = [];
  const listWaiting = () =>
    providerIds.flatMap((id) =>
      [...(platform.readProvider(id)?.orders.values() ?? [])]
        .filter(({ parts }) => parts.some(({ state }) => state === 'waiting_confirmation'))
        .map((order) => order.id),
    );
  const onAnswer = (operation: string) => {
    if (operation === 'getOrdersByIdsForProviders') {
      return () => {
        for (const watch of watches) watch.onRecords?.();
      };
    }
    if (operation !== 'polling' && operation !== 'pollForProviders') return () => {};
    const waiting = listWaiting();
    return () => {
      for (const watch of watches) watch.onPoll?.(waiting);
    };
  };
  const onAction = (action: Action) => {
    const { app } = tablet;
    if (!app) return;
    findings.note(describeAction(action));
    for (const watch of watches) watch.onAction?.(action, app);
  };
  const tablet: Tablet = new Tablet({
    clock,
    loadApp,
    layLine: () => new Line({ clock, platform, weather, onAnswer }),
    watcher: { onAction },
  });
  const restart = (why: string) => {
    findings.note(`§ the app restarts: ${why}`);
    resetWatches();
    tablet.restart();
  };

  let lastWeather = weather.name;
  const tick = () => {
    clock.after(SECOND, tick);
    const { app } = tablet;
    if (weather.name !== lastWeather) findings.note(`§ ${weather.name}`);
    lastWeather = weather.name;
    tablet.setOnline(weather.isTabletOnline);
    if (!app) return;
    if (app.wantsRestart()) return restart('it wants to');
    staff.tick(app);
    if (!app.getState().order.isPolling) return;
    for (const watch of watches) watch.tick?.(app);
  };

  const changeAccount = async (shift: Shift) => {
    const { username, password, provider_ids } = platform.operator.addAccount({ kind: shift.kind });
    for (const provider_id of provider_ids) {
      const settings = platform.readProvider(provider_id)?.info.provider_settings;
      if (!settings) continue;
      const order_flow_settings = shift.flow ?? settings.order_flow_settings;
      const provider_settings = { ...settings, order_flow_settings };
      platform.operator.changeProvider({ provider_id, provider_settings, average_cooking_time: 480 });
    }
    staff.login = { username, password };
    while (tablet.app?.getState().session.credentials.refreshToken) {
      tablet.app.dispatch(requestLogout({ shouldResetToken: true }));
      await clock.runUntil(clock.now + 60 * SECOND);
    }
    resetWatches();
    providerIds = provider_ids;
  };

  await Promise.all([tablet.start(), clock.runUntil(clock.now + 10 * SECOND)]);
  tick();
  let kind = '';
  for (const shift of shifts.slice(0, days)) {
    if (kind !== shift.kind || shift.kind !== 'group') await changeAccount(shift);
    kind = shift.kind;
    const end = clock.now + hours * HOUR;
    eaters.visit(providerIds, clock.now, end);
    for (let count = 0; count < shift.restarts; count += 1) {
      clock.after(tabletDice.between(0, hours * HOUR), () => restart('somebody pulled the plug'));
    }
    await clock.runUntil(clock.now + 120 * SECOND);
    tablet.app?.dispatch(setPrintingEnabledInSettingsAction(true));
    tablet.app?.dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
    await clock.runUntil(end);
    if (tablet.app) growth.compare(tablet.app, `${tablet.runs} ${staff.login?.username}`, clock.appTimerCount);
    onDay(shift.name, {
      orders: eaters.orderCount,
      commands: commands.count,
      receipts: receipts.count,
      starts: tablet.runs,
      megabytes: Math.round(process.memoryUsage().heapUsed / 1e6),
    });
  }
  return findings;
};
