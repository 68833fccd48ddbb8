import { isAction, type Middleware } from '@reduxjs/toolkit';
import { DevConfig } from '@/config';
import { maskSecrets } from '@/foundation/masking/maskSecrets';

const hasReason = (action: object) => 'reason' in action;

const logActions: Middleware = () => (next) => (action) => {
  const start = performance.now();
  const result = next(action);
  const duration = (performance.now() - start).toFixed(1);
  if (!isAction(action)) return result;
  if (hasReason(action)) {
    console.info(action.type, `${duration} ms`, maskSecrets(action));
    return result;
  }
  console.groupCollapsed(action.type, `${duration} ms`);
  console.info(maskSecrets(action));
  console.groupEnd();
  return result;
};

/** For development: writes every action to the console, when `DevConfig` says so. */
export const createDebugMiddleware = (): Middleware[] => (DevConfig.useStoreLogger ? [logActions] : []);
