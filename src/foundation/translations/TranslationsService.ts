import { firstValueFrom, from, race, timer } from 'rxjs';
import { config } from '@/config';
import { getDeviceLocale } from '@/foundation/device/deviceQueries';
import { logger } from '@/foundation/logger';
import { getStorageItem, setStorageItem } from '@/foundation/storage';
import { CurrentIntl } from './CurrentIntl';
import { createRemoteIntlProvider } from './createRemoteIntlProvider';
import type { TranslationNoAuthClient } from './RemoteTexts';

const LOCALE_KEY = `${config.appName}.languageLocale`;

/** The start and a change of language wait no longer than this for the texts. Late texts are shown when they arrive. */
const LOADING_TIMEOUT_MS = 2000;

/** Chooses the app's locale and provides the message formatter. English texts are available from the start. */
export class TranslationsService {
  private readonly intl = new CurrentIntl(config.defaultLocale);
  private readonly remoteIntlProvider = createRemoteIntlProvider(this.intl);

  getRemoteIntlProvider() {
    return this.remoteIntlProvider;
  }

  /** Applies the stored locale, or the device's. Doesn't wait for the platform's texts. */
  async init({ translationNoAuth }: { translationNoAuth: TranslationNoAuthClient }) {
    this.intl.connect(translationNoAuth);
    await this.refreshAppLocale();
  }

  /** The locale that was chosen on this device, or else the device's own. */
  async getAppLocale() {
    return (await getStorageItem(LOCALE_KEY)) || getDeviceLocale();
  }

  /** Never rejects. A locale that can't be applied is stored all the same, and the current one stays. */
  async setAppLocale(locale: string) {
    await setStorageItem(LOCALE_KEY, locale);
    await this.applyLocale(locale, 'Failed to set locale');
  }

  async refreshAppLocale() {
    await this.applyLocale(await this.getAppLocale(), 'Failed to refresh app locale');
  }

  /** The formatter for code outside of React components. */
  getGlobalIntl() {
    return this.intl.get();
  }

  private async applyLocale(locale: string, failureMessage: string) {
    try {
      await firstValueFrom(race(from(this.intl.setLocale(locale)), timer(LOADING_TIMEOUT_MS)));
    } catch (error) {
      logger.error(failureMessage, error);
    }
  }
}
