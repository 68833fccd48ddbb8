import { IntlMessageFormat } from 'intl-messageformat';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { LocaleTable } from '@/locales/LocaleTable';
import { sourceTranslation } from '@/locales/sourceTranslation';
import type { MessageFormatter, RichMessageValues } from './MessageFormatter';

/** Leaves placeholders without a value empty. Without this, formatting the message would throw. */
export const withEmptyDefaults = (values: RichMessageValues = {}) => new Proxy(values, { has: () => true });

const SOURCE_LOCALE = 'en-US';

const getMember = (group: unknown, name: string): unknown =>
  typeof group === 'object' && group !== null ? Reflect.get(group, name) : undefined;

/** The text at the id's path. In the source table, it is in a record with notes for the translators. */
export const findText = (table: unknown, id: string) => {
  const found = id.split('.').reduce(getMember, table);
  const text = typeof found === 'string' ? found : getMember(found, 'text');
  return typeof text === 'string' ? text : undefined;
};

type Message = Pick<IntlMessageFormat, 'format'>;

/**
 * Plain texts are returned without parsing, also with a single apostrophe. In a browser, the first parsing takes a while,
 * and the sign-in screen doesn't need it.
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
    (parsed.get(id) ?? parse(id)).format(withEmptyDefaults(values));

  return { locale, formatMessage } as MessageFormatter;
};
