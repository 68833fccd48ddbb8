export interface SnackBarSliceState {
  /** The text on show; null while there is none. */
  message: string | null;
}
