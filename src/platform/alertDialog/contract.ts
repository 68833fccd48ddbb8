/** The system's own alert: a message and the button that closes it. */
export interface AlertDialog {
  /** Returns at once, before staff have closed the alert. */
  show(message: string): void;
}
