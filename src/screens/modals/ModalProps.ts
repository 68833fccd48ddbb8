import type { ReactNode, Ref, RefObject } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import type { CommonModalType } from './CommonModalType';

/** The first that is given counts. */
export interface ModalTitleProps {
  renderTitle?(): ReactNode;
  titleIntlId?: MessageId;
  title?: string;
}

/** What both forms of a shared modal understand. */
export interface ModalFormProps extends ModalTitleProps {
  children?: ReactNode;
  containerStyleOverrides?: StyleProp<ViewStyle>;
  testID?: string;
  /** An alert on an order comes up under this dialog, and doesn't hide it. */
  staysOnTop?: boolean;
  /** Room that stays between the text field in use and the on-screen keyboard. */
  extraKeyboardAvoidanceScrollHeight?: number;
  /** Given by content that scrolls by itself, such as a long list: how far down it is at present. */
  scrollOffset?: RefObject<number>;
}

export interface SheetGestures {
  /** A drag down closes the sheet. */
  enablePanDownToClose?: boolean;
  /** The sheet gives a little when it is dragged up. */
  enableOverDrag?: boolean;
  /** The whole sheet can be dragged, not only its header. */
  enableContentPanningGesture?: boolean;
}

/** What a shared modal lets others do with it. */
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
  /** Decides alone when it is given; else the handle does. */
  isVisible?: boolean | null;
  primaryButtonProps?: ButtonProps;
  secondaryButtonProps?: ButtonProps;
  /** Of the dialog. */
  width?: number;
  modalType?: CommonModalType;
  /** Leaves the dialog without a way to dismiss it but its buttons. */
  hideClose?: boolean;
  /** Opens again when staff dismiss this one by its close button or beside it. */
  prevModal?: Pick<ModalHandle, 'open'>;
  shouldHideBottomPadding?: boolean;
}

export interface CommonModalProps extends CommonModalOrientationAwareProps {
  /** Room that stays free at the sides of the dialog. */
  padding?: number;
  desiredWidth?: number;
}
