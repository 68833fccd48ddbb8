/** The notice that stands in the status bar for as long as the app is kept alive. */
export interface KeepAliveNotice {
  id: number;
  title: string;
  message: string;
  description: string;
  visibility: 'public' | 'private' | 'secret';
  importance: 'max' | 'high' | 'default' | 'low' | 'min';
  ongoing: boolean;
  icon: string;
}

/** Keeps the process running, and its scripts with it, while the app is not in the foreground. */
export interface KeepAlive {
  /**
   * Names the task and what it does first. Called while the app loads: the device may bring it back before any screen.
   * Scripts that are loaded anew behind another app lose their task, and have to start it again.
   */
  registerTask(name: string, work: () => void, startAgain: () => void): void;
  /** Shows the notice and runs the task, which lasts until `stop`. */
  start(notice: KeepAliveNotice, taskName: string): Promise<void>;
  stop(): Promise<void>;
}
