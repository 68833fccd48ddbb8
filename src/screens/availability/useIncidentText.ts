import { config } from '@/config';
import { getLocalisedStringFromLocaleObject } from '@/foundation/texts/localisedString';
import type { RootState } from '@/rdx/allReducers';
import { selectAppLocale } from '@/rdx/locales/slice';
import { type PlatformTextContent, selectIsIncidentOngoing } from '@/rdx/platformStatus/slice';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

const selectText = (state: RootState, selectContent: (state: RootState) => PlatformTextContent | null) =>
  selectIsIncidentOngoing(state)
    ? getLocalisedStringFromLocaleObject(selectContent(state)?.text, selectAppLocale(state), config.defaultLocale)
    : undefined;

/** A text of the platform about its current incident, in the app's language. Undefined without an incident. */
export const useIncidentText = (selectContent: (state: RootState) => PlatformTextContent | null) =>
  useSelectorWithArgs(selectText, selectContent);
