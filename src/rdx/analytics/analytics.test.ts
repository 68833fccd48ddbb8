/*
 * Runs the analytics epics in a real store with fake timers. The first group queues numbered
 * events, asks for flushes and compares the uploads and completions with the expected ones. The
 * second plays short scripts of app states, sign-ins and waits, and checks which kinds of app
 * opening are reported. Both start from a signed-in state, since the epics drop most of this for
 * signed-out users.
 */
import { AnalyticsService } from '@/analytics/AnalyticsService';
import type { RestaurantAppOpenType } from '@/analytics/events/accountEvents';
import { DeliveryProviderRestaurantAppEventType } from '@/api/contract/enums/EventService';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { authenticateAsync } from '@/rdx/session/actions';
import { appStateChangedAction, uiMountedAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import type { AppServices } from '@/services/AppServices';
import { analyticsEpics } from './effects';
import {
  eventFlushCompletedAction,
  type RestaurantAppEvent,
  requestEnqueueEventsAction,
  requestEventFlushAction,
} from './slice';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The async variant also lets promises settle between timers, which the uploads need in order to
 * finish.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

const tokens = { accessToken: 'access', refreshToken: 'refresh' };
/**
 * Borrows the default session from a throwaway store and adds both tokens, because the upload uses
 * the signed-in client only if there is a refresh token too.
 */
const signedIn = () => {
  const { session } = startStore(analyticsEpics).getState();
  return { session: { ...session, credentials: { ...session.credentials, ...tokens } } };
};

describe('the queue', () => {
  const eventType = DeliveryProviderRestaurantAppEventType.MENU_SEARCH_OPENED;
  const device_properties = {
    version: '1.0.0',
    verbose_app_version: '1.0.0 (1)',
    device_os_version: '13',
    session_id: '',
    language: 'en-US',
    device_local_epoch_timestamp_millis: 0,
  };
  // The id doubles as the provider id, so that `sent` can tell which events an upload carried.
  const makeEvent = (id: number): RestaurantAppEvent => ({
    type: eventType,
    identity: { entity_id: { type: 'provider', value: id }, provider_id: id, provider_ids: [id] },
    device_properties,
  });

  const start = (upload: () => Promise<object>) => {
    const restaurantAppBulkStore = jest.fn(({ events }: { events: RestaurantAppEvent[] }) => {
      void events;
      return upload();
    });
    const apiClient = { deliveryProviderClient: { event: { restaurantAppBulkStore } } };
    const store = startStore(analyticsEpics, { apiClient, analytics: new AnalyticsService() } as never, signedIn());
    const add = (...ids: number[]) =>
      store.dispatch(requestEnqueueEventsAction({ eventType, events: ids.map(makeEvent) }));
    // One inner array per upload: `[[1, 2], [3]]` means that events 1 and 2 went first and event 3
    // followed alone.
    const sent = () =>
      restaurantAppBulkStore.mock.calls.map(([{ events }]) =>
        events.map((event) => ('identity' in event ? event.identity.provider_id : 0)),
      );
    const ends = () => store.actions.filter(eventFlushCompletedAction.match).map(({ payload }) => payload);
    return { ...store, add, sent, ends };
  };

  test('there is one upload at a time, each flush is completed once, and an upload that hangs is cancelled', async () => {
    // The upload never answers, so the timeout of 4000 ms is the only thing that can end a flush
    // with events in it.
    const { dispatch, add, sent, ends, getState } = start(() => new Promise(() => {}));
    add(1, 2);
    dispatch(requestEventFlushAction());
    add(3);
    dispatch(requestEventFlushAction());
    dispatch(requestEventFlushAction());
    await pass(3999);
    expect([sent(), ends()]).toEqual([[[1, 2]], []]);
    await pass(1);
    expect([sent(), ends()]).toEqual([[[1, 2], [3]], [{}]]);
    await pass(4000);
    // The third flush was judged while event 3 was still queued, so it counts as work and ends
    // with `{}` instead of `isNoOp`. When its turn comes the batch is empty, and it succeeds at
    // once without an upload.
    expect(ends()).toEqual([{}, {}, {}]);
    expect(getState().analytics).toEqual({ queueSize: 0, enqueuedEvents: [], eventBatch: { events: [] } });
  });

  test('a late response does not end the next upload', async () => {
    // The first answer arrives at 5000 ms, after its flush has timed out at 4000 ms and while the
    // second upload is running. At 7999 ms there must still be one completion.
    const { dispatch, add, ends } = start(() => new Promise((resolve) => setTimeout(() => resolve({}), 5000)));
    add(1);
    dispatch(requestEventFlushAction());
    await pass(4000);
    add(2);
    dispatch(requestEventFlushAction());
    await pass(3999);
    expect(ends()).toEqual([{}]);
  });

  test('the fiftieth event starts an upload', async () => {
    const { add, sent } = start(async () => ({}));
    // Events 1 to 49 stay below the threshold and must not cause an upload.
    for (let id = 1; id < 50; id++) add(id);
    await pass(10);
    expect(sent()).toEqual([]);
    add(50);
    await pass(10);
    expect(sent()).toEqual([expect.objectContaining({ length: 50 })]);
  });
});

describe('the app was opened', () => {
  // A number is a wait in milliseconds; the other steps dispatch an action.
  type Step = 'mount' | 'active' | 'inactive' | 'background' | 'sign in' | 'providers' | number;
  const infos = { provider_ids: [1], provider_info: {} } as never;
  const actionOf = {
    mount: uiMountedAction(true),
    active: appStateChangedAction('active'),
    inactive: appStateChangedAction('inactive'),
    background: appStateChangedAction('background'),
    'sign in': authenticateAsync.success(tokens),
    providers: getProviderInfosAsyncAction.success(infos),
  };

  // In a foreground start the return replaces the mount that still waits for the providers. In the
  // case of two returns, the first report comes at once, the second after 3000 ms, and the third
  // return, 100 ms later, falls into the pause of 2500 ms.
  test.each<[string, Step[], RestaurantAppOpenType[]]>([
    ['a start in the foreground', ['mount', 'active', 5000, 'providers'], ['return_from_background']],
    ['a start in the background', ['mount', 'background', 'providers'], ['ui_mounted']],
    ['providers that come too late', ['mount', 'active', 10_001, 'providers'], []],
    ['a sign-in', ['sign in', 'providers'], ['log_in']],
    [
      'two returns in quick succession',
      ['active', 'providers', 3000, 'background', 'active', 100, 'background', 'active'],
      ['return_from_background', 'return_from_background'],
    ],
    ['no return', ['inactive', 'active', 'providers', 'active'], []],
  ])('%s', async (_case, steps, expected) => {
    const analytics = new AnalyticsService();
    // The stub keeps the real method from running, so the calls alone are checked.
    const report = jest.spyOn(analytics.events, 'restaurantAppOpened').mockReturnValue();
    const services: Partial<AppServices> = { analytics };
    const { dispatch } = startStore(analyticsEpics, services, signedIn());
    for (const step of steps) {
      if (typeof step === 'number') await pass(step);
      else dispatch(actionOf[step]);
    }
    expect(report.mock.calls.map(([{ type }]) => type)).toEqual(expected);
  });
});
