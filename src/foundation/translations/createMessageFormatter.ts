import { IntlMessageFormat } from 'intl-messageformat';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { LocaleTable } from '@/locales/LocaleTable';
import { sourceTranslation } from '@/locales/sourceTranslation';
import type { MessageFormatter, RichMessageValues } from './MessageFormatter';

/** A placeholder without a value stays empty; otherwise it would stop the whole message. */
export const withEmptyGaps = (values: RichMessageValues = {}) => new Proxy(values, { has: () => true });

const SOURCE_LOCALE = 'en-US';

const getMember = (group: unknown, name: string): unknown =>
  typeof group === 'object' && group !== null ? Reflect.get(group, name) : undefined;

/** The text at the id's path. In the source table it stands in a record with its notes. */
export const findText = (table: unknown, id: string) => {
  const found = id.split('.').reduce(getMember, table);
  const text = typeof found === 'string' ? found : getMember(found, 'text');
  return typeof text === 'string' ? text : undefined;
};

type Message = Pick<IntlMessageFormat, 'format'>;

/**
 * Plain texts stand for themselves; a single apostrophe is one. A browser takes a while over the first text that is not
 * plain, and the sign-in has none.
 */
const parseText = (text: string, locale: string): Message =>
  /[{}<>]|''/.test(text) ? new IntlMessageFormat(text, locale) : { format: () => text };

/**
 * Looks for each message among the remote texts, then in the locale's own table, then in the English source.
 * A text is parsed when it is first used.
 */
export const createMessageFormatter = (
  locale: string,
  table: LocaleTable = {},
  remoteTexts: Readonly<Record<string, string>> = {},
) => {
  const parsed = new Map<MessageId, Message>();

  const parse = (id: MessageId) => {
    const translated = remoteTexts[id] || findText(table, id);
    const message = translated
      ? parseText(translated, locale)
      : parseText(findText(sourceTranslation, id) ?? id, SOURCE_LOCALE);
    parsed.set(id, message);
    return message;
  };

  const formatMessage = ({ id }: { id: MessageId }, values?: RichMessageValues) =>
    (parsed.get(id) ?? parse(id)).format(withEmptyGaps(values));

  return { locale, formatMessage } as MessageFormatter;
};
