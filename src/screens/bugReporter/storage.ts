import { useState } from 'react';
import { loadStorage } from '@/foundation/storage';

/** The bug reporter's own storage, separate from the app's. */
export const bugReporterMMKVDataStorage = loadStorage({ instanceID: 'bug-reporter' });

export const BugReporterStorageKeys = {
  IS_SHOW_REPORT_BUTTON_CHECKED: '@bugReporter/IS_SHOW_REPORT_BUTTON_CHECKED',
  IS_ONBOARDING_COMPLETED: '@bugReporter/IS_ONBOARDING_COMPLETED',
  BUBBLE_POSITION: '@bugReporter/BUBBLE_POSITION',
} as const;

/** The flag is read once per component. Changes made by another component only show after a remount. */
const useStoredFlag = (key: string, whenAbsent: boolean) => {
  const [flag, setFlag] = useState(() => bugReporterMMKVDataStorage.getBool(key) ?? whenAbsent);
  const saveFlag = (value: boolean) => {
    bugReporterMMKVDataStorage.setBool(key, value);
    setFlag(value);
  };
  return [flag, saveFlag] as const;
};

export const useShowReportButton = () => {
  const { IS_SHOW_REPORT_BUTTON_CHECKED } = BugReporterStorageKeys;
  const [isShowReportButtonChecked, setIsShowReportButtonChecked] = useStoredFlag(IS_SHOW_REPORT_BUTTON_CHECKED, true);
  return { isShowReportButtonChecked, setIsShowReportButtonChecked };
};

/** Whether the user has seen the introduction to bug reports. */
export const useBugReporterOnboarding = () => {
  const { IS_ONBOARDING_COMPLETED } = BugReporterStorageKeys;
  const [isOnboardingCompleted, setIsOnboardingCompleted] = useStoredFlag(IS_ONBOARDING_COMPLETED, false);
  return { isOnboardingCompleted, setIsOnboardingCompleted };
};
