import { createElement, Fragment, memo } from 'react';
import type { MessageId } from '@/foundation/keys/messageIds';
import { useIntl } from '@/foundation/translations/useIntl';
import { breakLongWords } from './breakLongWords';
import type { IntlValuesMap } from './IntlValuesMap';

interface FormattedMessageProps {
  id: MessageId;
  values?: IntlValuesMap;
}

/** A message in the app's language; elements among its values stand in their places. */
export const FormattedMessage = memo(function FormattedMessage({ id, values }: FormattedMessageProps) {
  const message = useIntl().formatMessage({ id }, values);
  return Array.isArray(message) ? createElement(Fragment, null, ...message) : breakLongWords(message);
});
