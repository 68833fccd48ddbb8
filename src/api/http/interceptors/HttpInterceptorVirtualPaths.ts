import { webPage } from '@/platform/webPage';
import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import { HttpRequestUrl } from '../HttpRequestUrl';

const isVirtualPathsEnabled = ({ meta, subdomain }: HttpRequestTarvServer) =>
  meta.virtualPaths.enabled && subdomain !== '';

const getServicePath = ({ path, serviceId }: HttpRequestTarvServer) => {
  if (!serviceId) return path;
  if (!path.startsWith(`/${serviceId}`)) throw new Error('Path should start with service ID');
  return path.slice(serviceId.length + 1);
};

/** Sends each request to the address of its own service. */
export class HttpInterceptorVirtualPaths implements HttpInterceptor {
  /** The request's address on a base address, with the query that the request has by now. */
  static getUrl(request: HttpRequestTarvServer, baseUrl: string) {
    const url = isVirtualPathsEnabled(request)
      ? HttpRequestUrl.buildServiceUrl(baseUrl, request.subdomain, getServicePath(request), webPage.origin)
      : HttpRequestUrl.buildRequestUrl(baseUrl, request.path);
    url.search = request.url.search;
    return url;
  }

  async intercept(request: HttpRequestTarvServer, next: Next) {
    request.url = HttpInterceptorVirtualPaths.getUrl(request, request.baseUrl);
    return next(request);
  }
}
