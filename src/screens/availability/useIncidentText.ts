import { useSelector } from 'react-redux';
import { config } from '@/config';
import { getLocalisedStringFromLocaleObject } from '@/foundation/texts/localisedString';
import type { RootState } from '@/rdx/allReducers';
import { selectAppLocale } from '@/rdx/locales/selectors';
import { selectIsIncidentOngoing } from '@/rdx/platformStatus/selectors';
import type { PlatformTextContent } from '@/rdx/platformStatus/types';

/** One of the platform's texts on its present incident, in the app's language; nothing when all is well. */
export const useIncidentText = (selectContent: (state: RootState) => PlatformTextContent | null) =>
  useSelector((state: RootState) =>
    selectIsIncidentOngoing(state)
      ? getLocalisedStringFromLocaleObject(selectContent(state)?.text, selectAppLocale(state), config.defaultLocale)
      : undefined,
  );
