import type { Tablet } from './tablet';

/** The source of the app's own service, scripts/android/KeepAliveService.java. */
declare const KEEP_ALIVE_SERVICE: string;

const [, TASK] = /HeadlessJsTaskConfig\("(\w+)"/.exec(KEEP_ALIVE_SERVICE) ?? [];
/** With any other return value, Android repeats the original start. */
const IS_STICKY = KEEP_ALIVE_SERVICE.includes('return START_STICKY;');
/** Android kills apps that start a service in this way and stop it before it has shown its notification. */
const HAS_TO_NOTIFY = KEEP_ALIVE_SERVICE.includes('context.startForegroundService(');
/** Without this, React Native behaves as if the app was in the foreground after a reload. */
const CORRECTS_LIFECYCLE = KEEP_ALIVE_SERVICE.includes('.onHostPause();');

/** Whether the task also runs if Android refuses to start the service. */
const CAN_RUN_ALONE = KEEP_ALIVE_SERVICE.includes('runOnUiThread(this::startTaskAlone);');

/** Delay of the service's start on a busy tablet. */
const UNTIL_FIRST_RUN_MS = 1000;
const CHECK_INTERVAL_MS = 10_000;

/** The service that keeps the app alive, and its task (HeadlessJsTaskService.kt), which keeps JavaScript timers running. */
export const keepAlive = (tablet: Tablet) => {
  const { disk, state, tasks } = tablet;
  let lastTask = 0;
  let loneTask = 0;

  const startTask = (isAfterNativeError = false) => {
    lastTask += 1;
    tasks.add(lastTask);
    tablet.wake();
    tablet.run(() => tablet.call('AppRegistry', 'startHeadlessTask', lastTask, TASK, { isAfterNativeError }));
  };
  tablet.runService = (isAfterNativeError) => {
    if (!disk.service) return;
    disk.service.hasRun = true;
    startTask(isAfterNativeError);
    if (CORRECTS_LIFECYCLE && state.isInBackground && state.hasReloaded) tablet.move(true);
  };
  // The service goes on while the JavaScript is loaded again, and then starts its task anew, but only once.
  const checkTask = () => {
    if (disk.service?.hasRun && lastTask === 0) tablet.runService();
  };
  tablet.setTimer(checkTask, CHECK_INTERVAL_MS, true);

  return {
    modules: {
      KeepAlive: {
        start() {
          if (state.isInBackground && !disk.service && !tablet.hasUrgentPush) {
            if (!CAN_RUN_ALONE) throw new Error('BackgroundServiceStartNotAllowedException');
            if (!tasks.has(loneTask)) {
              loneTask = lastTask + 1;
              tablet.later(startTask);
            }
            return false;
          }
          disk.service ??= { startedAt: Date.now(), hasRun: false, isSticky: IS_STICKY };
          tablet.setTimer(tablet.runService, UNTIL_FIRST_RUN_MS, false);
          return true;
        },
        stop() {
          const wasThere = Boolean(disk.service);
          if (HAS_TO_NOTIFY && disk.service?.hasRun === false)
            tablet.fault('The service was stopped before its notice');
          disk.service = undefined;
          return wasThere;
        },
      },
      HeadlessJsTaskSupport: {
        notifyTaskFinished: (id: number) => void tasks.delete(id),
        notifyTaskRetry: async () => false,
      },
    },
  };
};
