import type { MessageId } from '@/foundation/keys/messageIds';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { alertDialog } from '@/platform/alertDialog';

/** Tells staff why the status stays as it is. */
export const showAlert = (intl: MessageFormatter, id: MessageId) => alertDialog.show(intl.formatMessage({ id }));
