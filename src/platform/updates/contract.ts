/** A downloaded update of the app's scripts, or the return to those of the installed app. The next restart applies it. */
export interface FetchedUpdate {
  /** False when this update is already running. */
  isNew: boolean;
  /** The date of the update, as text. */
  createdAt?: string;
}

export interface Updates {
  checkForUpdate(): Promise<{ isAvailable: boolean }>;
  fetchUpdate(): Promise<FetchedUpdate>;
  /** Null while the scripts run that were installed with the app. */
  getRunningUpdate(): { runtimeVersion: string; id: string } | null;
}
