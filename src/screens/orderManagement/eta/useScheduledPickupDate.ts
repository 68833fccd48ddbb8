import { useSelector } from 'react-redux';
import { getScheduledDateTranslated } from '@/foundation/time/formatting';
import { useIntl } from '@/foundation/translations/useIntl';
import { selectAppLocale } from '@/rdx/locales/slice';
import { useTimeText } from './useTimeText';

/** "Today", "Tomorrow" or a date. Takes Unix seconds; without them the text is empty. */
export const useScheduledPickupDate = (timestamp?: number) => {
  const intl = useIntl();
  const locale = useSelector(selectAppLocale);
  return useTimeText(timestamp, () => getScheduledDateTranslated(intl, locale, timestamp));
};
