/** The system's own alert: a title and the button that closes it. */
export interface AlertDialog {
  /** Returns at once, before staff have closed the alert. */
  show(title: string): void;
}
