import '@/foundation/globals';
import '@/foundation/translations/formattingSupport';
import '@/services/exitApp/installCrashHandlers';
import '@/services/sounds/setUpAudio';
import { ignoreElements, type Observable, Subject, tap } from 'rxjs';
import { getApp } from '@/getApp';
import { appLife } from '@/platform/appLife/index.fake';
import { audio } from '@/platform/audio/index.fake';
import { keepAlive } from '@/platform/keepAlive/index.fake';
import { networkState } from '@/platform/network/index.fake';
import { printerModules } from '@/platform/printers/index.fake';
import { openPrintServer } from '@/platform/printers/openPrintServer';
import { createSoftwareEpson } from '@/platform/printers/softwareEpson';
import { allEpics } from '@/rdx/allEpics';
import '@/watchOrdersWithoutScreen';
import type { App, AppWatcher } from './App';
import { showScreens } from './Screens';
import { Speaker } from './Speaker';

const RINGS = /incoming_order_jingle|restaurant_ringtone/;

/** Counts the subscriptions to the actions, by epics and by the streams that these have started. */
const countObservers = (stream?: Observable<unknown>): number =>
  stream instanceof Subject ? stream.observers.length : countObservers(stream?.source);

/** Starts the full app except its visible screens, in the same order as on a tablet. */
export const runApp = async ({ onAction }: AppWatcher, isHidden: boolean): Promise<App> => {
  const speaker = new Speaker();
  audio.createPlayer = speaker.createPlayer;
  printerModules.Printer = createSoftwareEpson(openPrintServer('http://127.0.0.1'));
  let actions: Observable<unknown> | undefined;
  allEpics.push((action$) => {
    actions = action$;
    return action$.pipe(tap(onAction), ignoreElements());
  });

  if (isHidden) {
    appLife.moveTo('background');
    keepAlive.bringBack();
  }
  const record = await getApp();
  let hasScreens = !isHidden;
  if (hasScreens) showScreens(record);

  const { store, dependencies } = record;
  return {
    getState: store.getState,
    dispatch: store.dispatch,
    events: dependencies.analytics.events,
    getLanguage: () => dependencies.translations.getGlobalIntl().locale,
    isRinging: () => speaker.isPlaying(RINGS),
    wantsRestart: () => appLife.ends.includes('restart'),
    setOnline: networkState.report,
    setInFront: (isInFront) => {
      if (isInFront && !hasScreens) showScreens(record);
      hasScreens ||= isInFront;
      const state = isInFront ? 'active' : 'background';
      if (state !== appLife.getState()) appLife.moveTo(state);
    },
    countListeners: () => networkState.listenerCount() + countObservers(actions),
  };
};
