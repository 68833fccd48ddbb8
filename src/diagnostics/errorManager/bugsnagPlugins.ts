import { isHttpClientRequestError, isHttpClientResponseError } from '@/api/http/errors';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { maskText } from '@/foundation/masking/maskText';
import type { BugsnagPlugin } from '@/platform/crashReporters/contract';

/** A lost connection or a refusal of the platform is no crash, even if nobody caught it. */
export const unhandledNetworkErrorFilter: BugsnagPlugin = {
  name: 'Unhandled network client error filter',
  load(client) {
    client.addOnError(
      ({ unhandled, originalError }) =>
        !unhandled || !(isHttpClientRequestError(originalError) || isHttpClientResponseError(originalError)),
    );
  },
};

/** Masks what the SDK gathers by itself, past the logger. */
export const secretMasking: BugsnagPlugin = {
  name: 'Secret masking',
  load(client) {
    client.addOnError(({ errors, breadcrumbs }) => {
      for (const error of errors) error.errorMessage = maskText(error.errorMessage ?? '');
      for (const breadcrumb of breadcrumbs) {
        breadcrumb.message = maskText(breadcrumb.message);
        breadcrumb.metadata = Object.assign({}, maskSecrets(breadcrumb.metadata));
      }
      return true;
    });
  },
};
