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

/** Keeps the process running while the app is not in the foreground. */
export interface KeepAlive {
  start(notice: KeepAliveNotice): Promise<void>;
  stop(): Promise<void>;
  /** Names work that may run without a screen. Called while the app loads: the device may start it before any screen. */
  registerTask(name: string, work: () => Promise<void>): void;
  /** Answers as soon as the task runs; it keeps the scripts running until its work ends. */
  runTask(name: string): Promise<void>;
}
