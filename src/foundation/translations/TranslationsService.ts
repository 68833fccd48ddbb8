import { firstValueFrom, from, race, timer } from 'rxjs';
import { config } from '@/config';
import { getDeviceLocale } from '@/foundation/device/deviceQueries';
import { logger } from '@/foundation/logger';
import { getStorageItem, setStorageItem } from '@/foundation/storage';
import { CurrentIntl } from './CurrentIntl';
import { createRemoteIntlProvider } from './createRemoteIntlProvider';
import type { TranslationNoAuthClient } from './RemoteTexts';

const LOCALE_KEY = `${config.appName}.languageLocale`;

/** Longer than this neither the start nor the staff wait for the texts of a language. They are shown when they come. */
const PATIENCE_IN_MS = 2000;

/** Decides the app locale and hands out the message formatter. The built-in texts serve from the first moment. */
export class TranslationsService {
  private readonly intl = new CurrentIntl(config.defaultLocale);
  private readonly remoteIntlProvider = createRemoteIntlProvider(this.intl);

  getRemoteIntlProvider() {
    return this.remoteIntlProvider;
  }

  /** Applies the stored or the device's locale. The platform's own texts follow later; nobody waits for them. */
  async init({ translationNoAuth }: { translationNoAuth: TranslationNoAuthClient }) {
    this.intl.connect(translationNoAuth);
    await this.refreshAppLocale();
  }

  /** The locale chosen on this device, else the device's own. */
  async getAppLocale() {
    return (await getStorageItem(LOCALE_KEY)) || getDeviceLocale();
  }

  /** Never fails: a locale that cannot be shown is kept for the next start, and the present one stays. */
  async setAppLocale(locale: string) {
    await setStorageItem(LOCALE_KEY, locale);
    await this.applyLocale(locale, 'Failed to set locale');
  }

  async refreshAppLocale() {
    await this.applyLocale(await this.getAppLocale(), 'Failed to refresh app locale');
  }

  /** The formatter for code outside the screens, which may run without any. */
  getGlobalIntl() {
    return this.intl.get();
  }

  private async applyLocale(locale: string, failureMessage: string) {
    try {
      await firstValueFrom(race(from(this.intl.setLocale(locale)), timer(PATIENCE_IN_MS)));
    } catch (error) {
      logger.error(failureMessage, error);
    }
  }
}
