import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { selectAppLocaleSettingState, setAppLocaleAsyncAction } from '@/rdx/locales/slice';
import { setProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectIsProviderProfileLoading, selectProviderProfileSettingState } from '@/rdx/provider/selectors/profile';

/**
 * Changes the language of this device and of the account. The account's goes first at the next start, so both have to be
 * saved. Only what was chosen since the page opened is waited for and complained of.
 */
export const useSetLocale = () => {
  const dispatch = useDispatch();
  const [hasChosen, setHasChosen] = useState(false);
  const states = [useSelector(selectAppLocaleSettingState), useSelector(selectProviderProfileSettingState)];
  const isReloading = useSelector(selectIsProviderProfileLoading);
  const handleSetLocale = (locale: string) => {
    setHasChosen(true);
    dispatch(setAppLocaleAsyncAction.request({ appLocale: locale }));
    dispatch(setProviderProfileAsyncAction.request({ locale }));
  };
  return {
    handleSetLocale,
    isWaiting: hasChosen && (isReloading || states.includes('waiting')),
    hasFailed: hasChosen && states.includes('failure'),
  };
};
