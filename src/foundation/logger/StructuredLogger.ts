/*
 * Turns tagged records into JSON text for the log files. The arrow fields wrap their data with a
 * fixed tag, `structured` masks and formats it, and the inherited methods write the result.
 */
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { BaseLogger } from './core/BaseLogger';
import { toJsonText } from './files/toJsonText';

/** Writes records only to the log files, not to the other transports. */
export class StructuredLogger extends BaseLogger {
  navigation = (data: unknown) => this.info(this.structured({ tag: 'navigation', data }));
  storeAction = (data: unknown) => this.info(this.structured({ tag: 'storeAction', data }));
  appEvent = (data: unknown) => this.info(this.structured({ tag: 'appEvent', data }));
  xhrReq = (data: unknown) => this.info(this.structured({ tag: 'xhrReq', data }));
  xhrRes = (data: unknown) => this.info(this.structured({ tag: 'xhrRes', data }));
  mqtt = (data: unknown) => this.info(this.structured({ tag: 'mqtt', data }));
  /**
   * Error level makes the file logger write its buffer at once, and lets it keep the line if it
   * isn't configured yet.
   */
  unhandled = (data: unknown) => this.error(this.structured({ tag: 'unhandled', data }));

  structured({ tag, data }: { tag: string; data: unknown }) {
    return toJsonText(maskSecrets({ tag, data }));
  }
}
