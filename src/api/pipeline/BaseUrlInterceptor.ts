import { HOST } from '@/services/developerSettings/types';
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';
import type { AppInitRecord } from './AppInitRecord';

/** The chosen address lends its host and port only. */
const replaceHost = (baseUrl: string, chosenUrl: string) => {
  const url = new URL(baseUrl);
  const { hostname, port } = new URL(chosenUrl);
  url.hostname = hostname;
  url.port = port;
  return url.href;
};

/** Lets developers point one device at another platform. */
export class BaseUrlInterceptor implements HttpInterceptor {
  constructor(private readonly app: Pick<AppInitRecord, 'appConfig' | 'appDeveloperSettings'>) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (this.app.appDeveloperSettings.getIsEnabledState()) {
      request.moveTo(replaceHost(request.baseUrl, this.getChosenUrl()));
    }
    return next(request);
  }

  private getChosenUrl() {
    const { appConfig, appDeveloperSettings } = this.app;
    const host = appDeveloperSettings.getHost();
    if (host === HOST.custom) return appDeveloperSettings.getCustomBaseUrl();
    return host === HOST.prelive ? appConfig.environmentBaseUrl.prelive : appConfig.environmentBaseUrl.live;
  }
}
