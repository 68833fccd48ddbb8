import type { ReactNode, Ref, RefObject } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import type { CommonModalType } from './CommonModalType';

/** The first property that is set is used. */
export interface ModalTitleProps {
  renderTitle?(): ReactNode;
  titleIntlId?: MessageId;
  title?: string;
}

/** The properties that dialogs and bottom sheets have in common. */
export interface ModalFormProps extends ModalTitleProps {
  children?: ReactNode;
  containerStyleOverrides?: StyleProp<ViewStyle>;
  testID?: string;
  /** An order alert doesn't hide this dialog, but appears below it. */
  staysOnTop?: boolean;
  /** Staff can't open this dialog again, so quick taps must not close it. */
  isReadOnce?: boolean;
  /** For content that scrolls by itself, such as a long list: its current scroll offset. */
  scrollOffset?: RefObject<number>;
}

export interface SheetGestures {
  /** A drag down closes the sheet. */
  enablePanDownToClose?: boolean;
  /** The sheet can be dragged up a little, and springs back. */
  enableOverDrag?: boolean;
  /** If false, the sheet does not react to drags at all. */
  enableContentPanningGesture?: boolean;
}

/** What the `ref` of a shared modal provides. */
export interface ModalHandle {
  open(): void;
  close(): void;
  /** It shows as a dialog, not as a sheet. */
  isDialog: boolean;
  isVisible: boolean;
}

export interface CommonModalOrientationAwareProps extends ModalFormProps, SheetGestures {
  ref?: Ref<ModalHandle>;
  onOpen?(): void;
  onClose?(): void;
  /** Controls the modal, if set. Otherwise `open` and `close` of the `ref` do. */
  isVisible?: boolean | null;
  primaryButtonProps?: ButtonProps;
  secondaryButtonProps?: ButtonProps;
  /** Only used for dialogs. */
  width?: number;
  modalType?: CommonModalType;
  /** The dialog has no close button, so staff have to press one of its other buttons. */
  hideClose?: boolean;
  /** Reopened when staff dismiss this modal with its close button, the back button or a press on the backdrop. */
  prevModal?: Pick<ModalHandle, 'open'>;
  shouldHideBottomPadding?: boolean;
}

export interface CommonModalProps extends CommonModalOrientationAwareProps {
  /** Minimum space at both sides of the dialog. */
  padding?: number;
  desiredWidth?: number;
}
