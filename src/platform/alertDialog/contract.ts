/** The system's own alert: a title and the button that closes it. */
export interface AlertDialog {
  /** Returns at once; nothing waits until staff have read it. */
  show(title: string): void;
}
