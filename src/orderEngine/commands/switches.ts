/*
 * Two checks that hold only while an order waits for confirmation; the second also needs delays
 * enabled in its provider's config.
 */
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { OrderInfoMappingContext } from '../OrderInfoMapping';

export const canRejectOrder = (order: ApiOrderDetails) => order.provider_state_for_app === 'waiting_confirmation';

export const shouldShowDelayPanel = (order: ApiOrderDetails, { config }: OrderInfoMappingContext) =>
  config.is_delay_enabled_for_provider && order.provider_state_for_app === 'waiting_confirmation';
