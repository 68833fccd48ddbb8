import type { FeedbackType, TriggerHaptics } from './contract';

/** Milliseconds of vibration and of the pauses between them. */
const PATTERNS: Record<FeedbackType, number[]> = {
  light: [10],
  medium: [20],
  success: [10, 60, 20],
  failure: [20, 60, 20],
};

export const triggerHaptics: TriggerHaptics = async (type) => {
  // Not every browser supports vibration.
  navigator.vibrate?.(PATTERNS[type]);
};
