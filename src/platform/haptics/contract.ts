export type FeedbackType = 'light' | 'medium' | 'success' | 'failure';

/** Does nothing on devices without haptic feedback. */
export type TriggerHaptics = (type: FeedbackType) => Promise<void>;
