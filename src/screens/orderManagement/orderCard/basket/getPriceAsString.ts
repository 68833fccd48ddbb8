import type { Price } from '@/api/contract/records/shared';

/** The amount as the platform wrote it; without the currency, the bare number. */
export const getPriceAsString = (
  price: Partial<Pick<Price, 'value' | 'price_str'>> | null | undefined,
  { showCurrency }: { showCurrency: boolean },
) => (showCurrency ? price?.price_str : price?.value?.toFixed(2)) ?? '';
