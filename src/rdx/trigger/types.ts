import type { TriggeredAction } from '@/api/contract/records/notifications';

export type TriggerStatus =
  /** Listed by the platform; what it says is not known yet. */
  | 'REGISTERED'
  /** Waits for its turn. */
  | 'DETAILED'
  /** On show. */
  | 'EXECUTING'
  /** Staff have answered, and the platform is being told. Until then no other one shows. */
  | 'ANSWERED';

/** Something that the platform put to a provider: a suggested status, or a message. */
export interface Trigger {
  actionId: number;
  providerId: number;
  status: TriggerStatus;
  details?: TriggeredAction['action_details'];
}

export interface TriggerSliceState {
  /** In the order in which they were registered, each id once. */
  triggers: Trigger[];
  /** The one on show, or answered just now. */
  pendingAvailabilityTriggerId?: number;
  lastClosedStatusSuggestionTimestamp?: number;
}
