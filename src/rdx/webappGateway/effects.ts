import { filter, map } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { closeSupport } from './actions';
import { isLaunch } from './reducer';

/** No page comes up for a launch, so that support is over at once: an order alert leaves staff only on a page that shows. */
export const endLaunchEpic: AppEpic = (action$) =>
  action$.pipe(
    filter(isLaunch),
    map(() => closeSupport()),
  );

export const webappGatewayEpics = combineEpics(endLaunchEpic);
