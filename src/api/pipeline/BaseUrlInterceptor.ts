/*
 * Moves a request to the host chosen in the developer settings before passing it on, and reads
 * those settings anew for each request, so that a change counts from the next one.
 */
import { type DeveloperSettingsState, HOST } from '@/services/developerSettings/types';
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';
import type { AppInitRecord } from './AppInitRecord';

/** The chosen address lends its host and port only. */
const replaceHost = (baseUrl: string, chosenUrl: string) => {
  const url = new URL(baseUrl);
  const { hostname, port } = new URL(chosenUrl);
  url.hostname = hostname;
  // An address without a port yields an empty text here, which clears a port such as 8443 from the
  // base URL.
  url.port = port;
  return url.href;
};

/** Lets developers point one device at another platform. */
export class BaseUrlInterceptor implements HttpInterceptor {
  constructor(private readonly app: Pick<AppInitRecord, 'appConfig' | 'appDeveloperSettings'>) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const settings = this.app.appDeveloperSettings.getStateInUse();
    if (settings.isEnabled) request.moveTo(replaceHost(request.baseUrl, this.getChosenUrl(settings)));
    return next(request);
  }

  private getChosenUrl({ host, customBaseUrl }: DeveloperSettingsState) {
    const { live, prelive } = this.app.appConfig.environmentBaseUrl;
    if (host === HOST.custom) return customBaseUrl;
    // Any host but custom and prelive means live.
    return host === HOST.prelive ? prelive : live;
  }
}
