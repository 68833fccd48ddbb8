/*
 * Defines the actions that take a trigger from its registration through its details and execution
 * to the response and removal.
 */
import { createAction } from '@reduxjs/toolkit';
import type { TriggeredAction } from '@/api/contract/records/notifications';

interface TriggerOfProvider {
  actionId: number;
  providerId: number;
}

// Two of the types begin with "@trigger/", the others with "@/trigger/".
export const registerTriggerAction = createAction<TriggerOfProvider>('@trigger/REGISTER_TRIGGER');
/**
 * The payload mixes two spellings: `action_id` comes from the platform's record, `providerId` is
 * added by the app.
 */
export const updateTriggerDetailsAction = createAction<TriggeredAction & { providerId: number }>(
  '@trigger/SET_TRIGGER_DETAILS',
);
export const removeTriggerAction = createAction<{ actionId: number }>('@/trigger/REMOVE_TRIGGER');
export const respondToTriggerAction = createAction<TriggerOfProvider & { actionTaken: 'accepted' | 'declined' }>(
  '@/trigger/RESPOND_TO_TRIGGER',
);
export const executeAvailabilityTriggerAction = createAction<{ actionId: number }>(
  '@/trigger/EXECUTE_AVAILABILITY_TRIGGER',
);
/**
 * Only an attempt: the epic may execute the trigger, remove it or leave it waiting.
 */
export const tryExecuteTriggerAction = createAction<{ actionId: number }>('@/trigger/TRY_EXECUTE_TRIGGER');
