import { updates } from '@/platform/updates';

type Text = string | null | undefined;

export const generateUpdateVersion = (runtimeVersion: Text, updateId: Text) =>
  runtimeVersion && updateId ? `v${runtimeVersion} rev.${updateId}` : null;

/** The running over-the-air update in full, for reports. */
export const getCurrentUpdateVersion = () => {
  const running = updates.getRunningUpdate();
  return generateUpdateVersion(running?.runtimeVersion, running?.id);
};

/** The same for people: the first group of the id tells updates apart well enough. */
export const getCurrentUpdateVersionForDisplay = () => {
  const running = updates.getRunningUpdate();
  return generateUpdateVersion(running?.runtimeVersion, running?.id.split('-')[0]);
};
