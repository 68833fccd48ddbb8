import { useState } from 'react';
import { loadStorage } from '@/foundation/storage';

/** The reporter's own store, apart from those of the app. */
export const bugReporterMMKVDataStorage = loadStorage({ instanceID: 'bug-reporter' });

export const BugReporterStorageKeys = {
  IS_SHOW_REPORT_BUTTON_CHECKED: '@bugReporter/IS_SHOW_REPORT_BUTTON_CHECKED',
  IS_ONBOARDING_COMPLETED: '@bugReporter/IS_ONBOARDING_COMPLETED',
  BUBBLE_POSITION: '@bugReporter/BUBBLE_POSITION',
} as const;

/** Read once for each component: another one's change shows when this one is made anew. */
const useStoredFlag = (key: string, whenAbsent: boolean) => {
  const [flag, setFlag] = useState(() => bugReporterMMKVDataStorage.getBool(key) ?? whenAbsent);
  const saveFlag = (value: boolean) => {
    bugReporterMMKVDataStorage.setBool(key, value);
    setFlag(value);
  };
  return [flag, saveFlag] as const;
};

/** Whether somebody wants to see the report button. */
export const useShowReportButton = () => {
  const { IS_SHOW_REPORT_BUTTON_CHECKED } = BugReporterStorageKeys;
  const [isShowReportButtonChecked, setIsShowReportButtonChecked] = useStoredFlag(IS_SHOW_REPORT_BUTTON_CHECKED, true);
  return { isShowReportButtonChecked, setIsShowReportButtonChecked };
};

/** Whether somebody has been shown how to report. */
export const useBugReporterOnboarding = () => {
  const { IS_ONBOARDING_COMPLETED } = BugReporterStorageKeys;
  const [isOnboardingCompleted, setIsOnboardingCompleted] = useStoredFlag(IS_ONBOARDING_COMPLETED, false);
  return { isOnboardingCompleted, setIsOnboardingCompleted };
};
