/** An update of the app's own code that was fetched and starts with the next restart. */
export interface FetchedUpdate {
  /** False when it is what runs already. */
  isNew: boolean;
  /** When it was made, as a date text. */
  createdAt?: string;
}

export interface Updates {
  checkForUpdate(): Promise<{ isAvailable: boolean }>;
  fetchUpdate(): Promise<FetchedUpdate>;
  /** What runs now; null while it is the code that was installed with the app. */
  getRunningUpdate(): { runtimeVersion: string; id: string } | null;
}
