import { updates } from '@/platform/updates';

type Text = string | null | undefined;

export const generateUpdateVersion = (runtimeVersion: Text, updateId: Text) =>
  runtimeVersion && updateId ? `v${runtimeVersion} rev.${updateId}` : null;

/** The running over-the-air update in full, for reports. */
export const getCurrentUpdateVersion = () => {
  const running = updates.getRunningUpdate();
  return generateUpdateVersion(running?.runtimeVersion, running?.id);
};

/** A short form to show: the first group of the id is enough to tell updates apart. */
export const getCurrentUpdateVersionForDisplay = () => {
  const running = updates.getRunningUpdate();
  return generateUpdateVersion(running?.runtimeVersion, running?.id.split('-')[0]);
};
