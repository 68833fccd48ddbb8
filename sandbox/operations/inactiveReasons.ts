/*
 * Holds the fixed lists that getChangeReasonsToInactive returns. The last reason of the first list
 * is marked as a long-term closure, and the last of the second as leaving, which are the subjects
 * of the lists that follow them.
 */
import type { InactiveChangeReason, InactiveChangeReasons } from '../../src/api/contract/records/provider';

/**
 * Both fields get the same text, because nothing is translated here.
 */
const reason = (text: string): InactiveChangeReason => ({
  default_language_change_reason: text,
  translated_change_reason: text,
});

/** Reasons for going offline, in English for every language. */
export const INACTIVE_REASONS: InactiveChangeReasons = {
  main_inactive_change_reasons: [
    reason('Too many orders'),
    reason('Staff shortage'),
    reason('Device problems'),
    reason('Menu changes'),
    reason('Closing for today'),
    reason('Emergency closure'),
    { ...reason('Long term closure'), is_long_term_closure: true },
  ],
  long_term_inactive_change_reasons: [
    reason('Closing for holidays'),
    reason('Closing for renovation'),
    { ...reason('I want to leave Tarv'), is_leaving_tarv: true },
  ],
  leaving_tarv_reasons: [
    reason('Not enough orders'),
    reason('Bad customer support experience'),
    reason('Permanently closing venue'),
    reason('High commission & fees'),
    reason('Dissatisfaction with couriers'),
    reason('Went exclusive with another brand'),
  ],
};
