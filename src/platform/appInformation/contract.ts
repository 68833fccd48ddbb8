/** Version and id of the installed app. */
export interface AppInformation {
  /** Version name, such as "1.0.0". */
  version: string;
  buildNumber: string;
  /** Version name and build number, for people who report a fault. */
  verboseVersion: string;
  applicationId: string;
}
