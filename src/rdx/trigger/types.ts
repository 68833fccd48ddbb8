import type { TriggeredAction } from '@/api/contract/records/notifications';

export const TriggerStatus = {
  /** Listed by the platform; what it says is not known yet. */
  REGISTERED: 'REGISTERED',
  /** Waits for its turn. */
  DETAILED: 'DETAILED',
  /** Handed to the dialogs. */
  EXECUTING: 'EXECUTING',
} as const;
export type TriggerStatus = keyof typeof TriggerStatus;

/** Something that the platform put to a provider: a suggested status, or a message. */
export interface Trigger {
  actionId: number;
  providerId: number;
  status: TriggerStatus;
  details?: TriggeredAction['action_details'];
}

export interface TriggerSliceState {
  /** In the order in which they were registered. One id may stand here several times. */
  triggers: Trigger[];
  /** The one on show. */
  pendingAvailabilityTriggerId?: number;
  lastClosedStatusSuggestionTimestamp?: number;
}
