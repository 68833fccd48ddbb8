import type { ComponentType } from 'react';
import { MessageDialog, type MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';

/** The kit's message dialog, shown where it stands in the tree. */
export const PortalAwareMessageDialog: ComponentType<MessageDialogProps> = MessageDialog;
