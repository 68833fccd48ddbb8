import { useMemo } from 'react';
import type { MessageId } from '@/foundation/keys/messageIds';
import { useIntl } from '@/foundation/translations/useIntl';
import type { PrimitiveIntlValuesMap } from './Text/FormattedMessage';

/** The message as plain text, for what is announced rather than drawn; nothing without an id. */
export function useIntlMessage(id: MessageId | undefined, values?: PrimitiveIntlValuesMap): string | undefined {
  const intl = useIntl();
  return useMemo(() => (id ? intl.formatMessage({ id }, values) : undefined), [intl, id, values]);
}
