/*
 * Builds the tree of message ids, each leaf its own path.
 */
import { messages } from '@/locales/source/messages';
import { type PathIn, transform } from './transform';

export const $tk = transform(messages);

export type MessageId = PathIn<typeof $tk>;
