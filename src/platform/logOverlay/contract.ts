/** The warnings that a development build shows over the screen. */
export interface LogOverlay {
  hide(): void;
}
