import { useMemo } from 'react';
import type { MessageId } from '@/foundation/keys/messageIds';
import { useIntl } from '@/foundation/translations/useIntl';
import type { PrimitiveIntlValuesMap } from './Text/FormattedMessage';

/** Returns the message as plain text, for instance for accessibility labels, or undefined without an id. */
export function useIntlMessage(id: MessageId | undefined, values?: PrimitiveIntlValuesMap): string | undefined {
  const intl = useIntl();
  return useMemo(() => (id ? intl.formatMessage({ id }, values) : undefined), [intl, id, values]);
}
