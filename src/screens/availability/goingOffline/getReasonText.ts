/*
 * Decides whether a reason's text is shown as it is or looked up as a message, by checking it
 * against the fallback reasons' ids.
 */
import type { InactiveChangeReason } from '@/api/contract/records/provider';
import type { MessageId } from '@/foundation/keys/messageIds';
import {
  FALLBACK_LEAVING_TARV_REASONS,
  FALLBACK_LONG_TERM_REASONS,
  FALLBACK_MAIN_INACTIVE_CHANGE_REASONS,
} from '@/rdx/provider/types/fallbackInactiveReasons';

const fallbackReasons = [
  ...FALLBACK_MAIN_INACTIVE_CHANGE_REASONS,
  ...FALLBACK_LONG_TERM_REASONS,
  ...FALLBACK_LEAVING_TARV_REASONS,
];
/**
 * Built once when the module loads, so each check is a single lookup.
 */
const messageIds = new Set(fallbackReasons.map(({ translated_change_reason }) => translated_change_reason));

/**
 * The match is exact; a text that differs in one character is shown literally as a title.
 */
const isMessageId = (text: string): text is MessageId => messageIds.has(text);

/** The platform sends its reasons translated; the app's own ones name a message instead. */
export const getReasonText = ({ translated_change_reason: text }: InactiveChangeReason) =>
  isMessageId(text) ? { intlId: text } : { title: text };
