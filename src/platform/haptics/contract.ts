/** What a touch should feel like: a tick on the way, a stronger one, that something worked or that it didn't. */
export type FeedbackType = 'light' | 'medium' | 'success' | 'failure';

/** Lets the device tick under the finger. Nothing happens on one that can't. */
export type TriggerHaptics = (type: FeedbackType) => Promise<void>;
