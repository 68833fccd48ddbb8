import { AndroidHaptics, performAndroidHapticsAsync } from 'expo-haptics';
import { Platform } from 'react-native';
import type { FeedbackType, TriggerHaptics } from './contract';

const FIRST_ANDROID_WITH_FEEDBACK = 29;

// Of the device's own kinds these are the ones that every version knows.
const KINDS: Record<FeedbackType, AndroidHaptics> = {
  light: AndroidHaptics.Clock_Tick,
  medium: AndroidHaptics.Context_Click,
  success: AndroidHaptics.Virtual_Key,
  failure: AndroidHaptics.Long_Press,
};

export const triggerHaptics: TriggerHaptics = async (type) => {
  if (Number(Platform.Version) < FIRST_ANDROID_WITH_FEEDBACK) return;
  // A build without the native module stays silent.
  await performAndroidHapticsAsync(KINDS[type]).catch(() => {});
};
