/*
 * Switches the app to a random locale from its own list, then requests the same one for the
 * provider's profile.
 */
import { setProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectLocales, setAppLocaleAsyncAction } from '../../../../src/rdx/locales/slice';
import type { Errand } from '../Errands';

/** The next shift speaks another language. */
export const changeLanguage: Errand = async ({ app, dice, tap }) => {
  const locales = selectLocales(app.getState());
  // The current locale can come up again.
  const locale = locales[dice.between(0, locales.length - 1)]?.locale;
  if (!locale) return;
  tap(setAppLocaleAsyncAction.request({ appLocale: locale }));
  app.dispatch(setProviderProfileAsyncAction.request({ locale }));
};
