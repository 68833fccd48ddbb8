import { AndroidHaptics, performAndroidHapticsAsync } from 'expo-haptics';
import { Platform } from 'react-native';
import type { FeedbackType, TriggerHaptics } from './contract';

const FIRST_ANDROID_WITH_FEEDBACK = 29;

// Every Android version with feedback supports these kinds.
const KINDS: Record<FeedbackType, AndroidHaptics> = {
  light: AndroidHaptics.Clock_Tick,
  medium: AndroidHaptics.Context_Click,
  success: AndroidHaptics.Virtual_Key,
  failure: AndroidHaptics.Long_Press,
};

export const triggerHaptics: TriggerHaptics = async (type) => {
  if (Number(Platform.Version) < FIRST_ANDROID_WITH_FEEDBACK) return;
  // Builds without the native module have no feedback.
  await performAndroidHapticsAsync(KINDS[type]).catch(() => {});
};
