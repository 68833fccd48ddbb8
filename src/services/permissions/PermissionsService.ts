import { isNotNil } from '@/foundation/collections/guards';
import { runtimePermissions } from '@/platform/permissions';
import { makePseudoPermissions, type PseudoPermission } from './pseudoPermissions';
import type { NotificationPermission, PermissionData, PermissionsServiceOptions } from './types';

const BLOCKED = 'never_ask_again';

/** Checks which permissions the app has, and requests the missing ones. Its methods never reject. */
export class PermissionsService {
  private readonly permissions: Map<string, PermissionData>;
  private readonly pseudoPermissions: Record<string, PseudoPermission>;

  constructor(
    private readonly options: PermissionsServiceOptions,
    notifications: NotificationPermission,
  ) {
    this.permissions = new Map(options.requiredPermissions.map((permission) => [permission.id, permission]));
    this.pseudoPermissions = makePseudoPermissions(notifications);
  }

  init() {
    return this.checkAll();
  }

  async checkAll(): Promise<Map<string, PermissionData>> {
    const { notificationPermission, disableBatteryOptimizationPermission } = this.options;
    const { fullScreenIntentPermission, overlayPermission } = this.options;
    try {
      await this.checkPseudoPermission(notificationPermission);
      await this.checkPseudoPermission(disableBatteryOptimizationPermission);
      await this.checkPseudoPermission(fullScreenIntentPermission);
      await this.checkPseudoPermission(overlayPermission);
      await this.checkRuntimePermissions();
    } catch {
      // Permissions that weren't checked keep their last known status.
    }
    const records = [
      ...this.permissions.values(),
      disableBatteryOptimizationPermission,
      notificationPermission,
      fullScreenIntentPermission,
      overlayPermission,
    ].filter(isNotNil);
    return new Map(records.map((record) => [record.id, record]));
  }

  /** The permissions that staff can see and change. */
  getPermissions(): PermissionData[] {
    return [
      this.options.notificationPermission,
      ...this.permissions.values(),
      this.options.disableBatteryOptimizationPermission,
      this.options.fullScreenIntentPermission,
      this.options.overlayPermission,
    ]
      .filter(isNotNil)
      .filter(({ status }) => status !== 'unavailable');
  }

  async request(id: string): Promise<string> {
    let result = 'denied';
    try {
      result = await this.requestOne(id);
      if (result === BLOCKED) await runtimePermissions.openAppSettings();
    } catch {
      // A request that fails counts as denied.
    }
    return result;
  }

  async requestAll() {
    const { notificationPermission, disableBatteryOptimizationPermission } = this.options;
    const { fullScreenIntentPermission, overlayPermission } = this.options;
    const missing = [...this.permissions.values()].filter(({ status }) => !this.isGranted(status));
    try {
      await runtimePermissions.requestMany(missing.map(({ id }) => id));
      await this.request(notificationPermission.id);
      if (disableBatteryOptimizationPermission) await this.request(disableBatteryOptimizationPermission.id);
      if (fullScreenIntentPermission) await this.request(fullScreenIntentPermission.id);
      if (overlayPermission) await this.request(overlayPermission.id);
    } catch {
      // The next check finds out what staff granted before the failure.
    }
  }

  isGranted(status?: string) {
    return status === 'granted';
  }

  isSomePermissionRequired() {
    return this.getPermissions().some(({ status }) => !this.isGranted(status));
  }

  private async requestOne(id: string) {
    const pseudoPermission = this.pseudoPermissions[id];
    if (pseudoPermission) {
      const record = this.findPseudoRecord(id);
      const status = await pseudoPermission.request(record?.status);
      if (record) record.status = status;
      return status;
    }
    const status = await runtimePermissions.request(id);
    this.setRuntimeStatus(id, status);
    return status;
  }

  private findPseudoRecord(id: string) {
    const { requiredPermissions: _, ...pseudoRecords } = this.options;
    return Object.values(pseudoRecords).find((record) => record?.id === id);
  }

  private async checkPseudoPermission(record?: PermissionData) {
    if (record) record.status = await this.pseudoPermissions[record.id]?.check();
  }

  private async checkRuntimePermissions() {
    const statuses = await runtimePermissions.check([...this.permissions.keys()]);
    for (const [id, status] of Object.entries(statuses)) this.setRuntimeStatus(id, status);
  }

  private setRuntimeStatus(id: string, status: string) {
    const permission = this.permissions.get(id);
    if (permission) this.permissions.set(id, { ...permission, status });
  }
}
