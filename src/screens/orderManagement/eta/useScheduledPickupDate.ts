import { useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';
import { getScheduledDateTranslated } from '@/foundation/time/formatting';
import { useIntl } from '@/foundation/translations/useIntl';
import { selectAppLocale } from '@/rdx/locales/slice';
import { subscribeToMinuteTicks } from './minuteTicks';

const subscribeToNothing = () => () => {};

/** "Today", "Tomorrow" or a date, still right after midnight. Takes Unix seconds; without them the text is empty. */
export const useScheduledPickupDate = (timestamp?: number) => {
  const intl = useIntl();
  const locale = useSelector(selectAppLocale);
  return useSyncExternalStore(timestamp ? subscribeToMinuteTicks : subscribeToNothing, () =>
    getScheduledDateTranslated(intl, locale, timestamp),
  );
};
