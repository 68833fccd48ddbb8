/** What a shared modal lets others do with it. */
export interface ModalHandle {
  open(): void;
  close(): void;
  /** It shows as a dialog, not as a sheet. */
  isDialog: boolean;
  isVisible: boolean;
}
