/*
 * Changes the reply to a feature flags request on its way back, merging local flags into its
 * parameters, and lets any other reply through as it came.
 */
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';
import { HttpResponseUtilsTarvServer } from '../http/replies/HttpResponseUtilsTarvServer';
import type { AppInitRecord } from './AppInitRecord';
import { getLaunchFlags } from './getLaunchFlags';

/**
 * A null also passes as parameters; spreading it adds nothing, so the local flags then stand
 * alone.
 */
const hasParameters = (data: unknown): data is { parameters: object } =>
  typeof data === 'object' && data !== null && 'parameters' in data && typeof data.parameters === 'object';

/** Lays the developer's flags, and over them those of an end-to-end test, over what the platform sends. */
export class FeatureFlagsInterceptor implements HttpInterceptor {
  constructor(private readonly developerSettings: AppInitRecord['appDeveloperSettings']) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    if (!request.opts.isFeatureFlagsRequest || !HttpResponseUtilsTarvServer.isTarvServerResponse(reply)) return reply;
    const { data } = reply.body;
    if (!hasParameters(data)) return reply;
    // Later spreads win: with a flag at 1 from the platform, 2 from the developer and 3 from the
    // launch, 3 remains.
    const parameters = { ...data.parameters, ...this.getDeveloperFlags(), ...getLaunchFlags() };
    return { ...reply, body: { ...reply.body, data: { ...data, parameters } } };
  }

  private getDeveloperFlags() {
    const { isEnabled, flags } = this.developerSettings.getStateInUse();
    return isEnabled ? { ...flags, enable_developers_settings: true } : {};
  }
}
