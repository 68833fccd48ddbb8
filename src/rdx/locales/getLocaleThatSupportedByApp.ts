import type { SupportedLocale } from './slice';

/** The first of the candidates that the platform's list holds. */
export const getLocaleThatSupportedByApp = (
  supported: readonly SupportedLocale[] | undefined,
  candidates: readonly string[],
) => candidates.find((candidate) => supported?.some(({ locale }) => locale === candidate));
