import type { FeedbackType, TriggerHaptics } from './contract';

/** What was felt so far. */
export const felt: FeedbackType[] = [];

export const triggerHaptics: TriggerHaptics = async (type) => {
  felt.push(type);
};
