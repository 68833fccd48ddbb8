import type { PermissionStatus, RuntimePermissions } from './contract';

interface FakePermissions extends RuntimePermissions {
  /** What the user answers when asked. */
  answers: Record<string, PermissionStatus>;
  statuses: Record<string, PermissionStatus>;
  settingsOpened: number;
}

export const runtimePermissions: FakePermissions = {
  needReminder: true,
  answers: {},
  statuses: {},
  settingsOpened: 0,
  check: async (ids) => Object.fromEntries(ids.map((id) => [id, runtimePermissions.statuses[id] ?? 'denied'])),
  async request(id) {
    const answer = runtimePermissions.answers[id] ?? 'granted';
    runtimePermissions.statuses[id] = answer;
    return answer;
  },
  async requestMany(ids) {
    for (const id of ids) await runtimePermissions.request(id);
  },
  async openAppSettings() {
    runtimePermissions.settingsOpened += 1;
  },
};
