import { isAction, type Middleware } from '@reduxjs/toolkit';
import { RETRACTED_MARKER } from '@/foundation/masking/markers';

type LogAction = (record: { type: string; payload: unknown }) => void;

/** Logs every action. The payloads of types for which `isPayloadWithheld` is true are replaced by a marker. */
export const createFileLoggerStoreMiddleware =
  (log: LogAction, isPayloadWithheld: (type: string) => boolean = () => false): Middleware =>
  () =>
  (next) =>
  (action) => {
    if (isAction(action)) {
      const payload = 'payload' in action ? action.payload : undefined;
      const isWithheld = payload !== undefined && isPayloadWithheld(action.type);
      log({ type: action.type, payload: isWithheld ? RETRACTED_MARKER : payload });
    }
    return next(action);
  };
