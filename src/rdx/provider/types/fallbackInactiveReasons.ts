/*
 * Builds three lists of reasons from English texts and message ids: the main ones, those for a
 * long-term closure and those for leaving the platform. One entry in each of the first two lists
 * carries a flag that names the subject of the next list.
 */
import type { InactiveChangeReason } from '@/api/contract/records/provider';

// Reasons for going offline, used when those of the platform could not be fetched. The app shows the message with the id, and
// sends the English text to the platform.

const FallbackMainInactiveChangeReasons = {
  TOO_MANY_ORDERS: 'Too many orders',
  STAFF_SHORTAGE: 'Staff shortage',
  DEVICE_PROBLEMS: 'Device problems',
  MENU_CHANGES: 'Menu changes',
  CLOSING_FOR_TODAY: 'Closing for today',
  EMERGENCY_CLOSURE: 'Emergency closure',
  LONG_TERM_CLOSURE: 'Long term closure',
} as const;

export const FallbackLongTermInactiveChangeReasons = {
  CLOSING_FOR_HOLIDAYS: 'Closing for holidays',
  CLOSING_FOR_RENOVATION: 'Closing for renovation',
  LEAVING_TARV: 'I want to leave Tarv',
} as const;

export const FallbackLeavingTarvReasons = {
  NOY_ENOUGH_ORDERS: 'Not enough orders',
  BAD_CS: 'Bad customer support experience',
  PERMANENTLY_CLOSING: 'Permanently closing venue',
  HIGH_COMMISSION: 'High commission & fees',
  COURIER_DISSATISFACTION: 'Dissatisfaction with couriers',
  EXCLUSIVITY: 'Went exclusive with another brand',
} as const;

/**
 * Ordinary reasons lack these flags altogether, they aren't set to false.
 */
type FollowUp = Pick<InactiveChangeReason, 'is_long_term_closure' | 'is_leaving_tarv'>;

/**
 * Despite its name, `translated_change_reason` gets a message id here and no finished text.
 */
const reason = (english: string, messageId: string, followUp: FollowUp = {}): InactiveChangeReason => ({
  default_language_change_reason: english,
  translated_change_reason: messageId,
  ...followUp,
});

const main = FallbackMainInactiveChangeReasons;
/**
 * `$tk` is a global tree of message ids, which is why it isn't imported.
 */
const mainIds = $tk.components.FallbackMainInactiveChangeReasons;

/**
 * The array sets the order of the reasons. A new one needs its English text, its message id and an
 * entry here.
 */
export const FALLBACK_MAIN_INACTIVE_CHANGE_REASONS = [
  reason(main.TOO_MANY_ORDERS, mainIds.tooManyOrders),
  reason(main.STAFF_SHORTAGE, mainIds.staffShortage),
  reason(main.DEVICE_PROBLEMS, mainIds.deviceProblems),
  reason(main.MENU_CHANGES, mainIds.menuChanges),
  reason(main.CLOSING_FOR_TODAY, mainIds.closingForToday),
  reason(main.EMERGENCY_CLOSURE, mainIds.emergencyClosure),
  reason(main.LONG_TERM_CLOSURE, mainIds.longTermClosure, { is_long_term_closure: true }),
];

const longTerm = FallbackLongTermInactiveChangeReasons;
const longTermIds = $tk.components.FallbackLongTermInactiveChangeReasons;

/**
 * Only the last entry has a flag, because it alone leads on to further reasons.
 */
export const FALLBACK_LONG_TERM_REASONS = [
  reason(longTerm.CLOSING_FOR_HOLIDAYS, longTermIds.closingForHolidays),
  reason(longTerm.CLOSING_FOR_RENOVATION, longTermIds.closingForRenovation),
  reason(longTerm.LEAVING_TARV, longTermIds.leavingTarv, { is_leaving_tarv: true }),
];

const leaving = FallbackLeavingTarvReasons;
const leavingIds = $tk.components.FallbackLeavingTarvReasons;

/**
 * Text and id are paired by hand, since their keys don't always correspond: `PERMANENTLY_CLOSING`
 * belongs to `permanentlyClosure`, and `NOY_ENOUGH_ORDERS` to `notEnoughOrders`. No entry has a
 * flag, so the chain of lists ends here.
 */
export const FALLBACK_LEAVING_TARV_REASONS = [
  reason(leaving.NOY_ENOUGH_ORDERS, leavingIds.notEnoughOrders),
  reason(leaving.BAD_CS, leavingIds.badCs),
  reason(leaving.PERMANENTLY_CLOSING, leavingIds.permanentlyClosure),
  reason(leaving.HIGH_COMMISSION, leavingIds.highCommission),
  reason(leaving.COURIER_DISSATISFACTION, leavingIds.courierDissatisfaction),
  reason(leaving.EXCLUSIVITY, leavingIds.exclusivity),
];
