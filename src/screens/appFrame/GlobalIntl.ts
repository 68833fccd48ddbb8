import { useEffect } from 'react';
import { useIntl } from '@/foundation/translations/useIntl';
import { useAppServices } from '@/screens/generic/AppServicesContext';

/** Lends the screens' message formatter to code outside of them. */
export const GlobalIntl = () => {
  const { translations } = useAppServices();
  const intl = useIntl();
  useEffect(() => translations.setGlobalIntl(intl), [translations, intl]);
  return null;
};
