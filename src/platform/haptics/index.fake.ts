import type { TriggerHaptics } from './contract';

export const triggerHaptics: TriggerHaptics = async () => {};
