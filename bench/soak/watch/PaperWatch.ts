import type { Action } from '@reduxjs/toolkit';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { guardIsDineInOrder, toOrderNumber } from '@/rdx/order/types';
import { printOrderReceiptAsyncAction } from '@/rdx/printer/slice';
import { toOrderDetails } from '../../../sandbox/rules/orderRecords';
import type { SoakPlatform } from '../world/openPlatform';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** Minutes are rounded, and the last poll can be a minute old. */
const TOLERANCE_SECONDS = 90;

/** Removes line breaks, the brackets around each line of a note, and the price after the first line of a dish. */
const unwrap = (text: string) => text.replace(/ +€[\d.]+$|[\s[\]]/gm, '');

const listTexts = ({ order_reference_id, user_baskets }: ApiOrderDetails) => [
  `#${order_reference_id}`,
  ...user_baskets.flatMap(({ user_note = '', items }) => [
    user_note,
    ...items.flatMap(({ amount, name, options, user_note = '' }) => [
      `${amount} x ${name.value}`,
      user_note,
      ...options.map((option) => option.name.value),
    ]),
  ]),
];

const findMissing = (record: ApiOrderDetails, paper: string) => {
  const content = unwrap(paper);
  const { price_str } = record.total_item_price;
  const missing = listTexts(record).filter((text) => !content.includes(unwrap(text)));
  return paper.includes(price_str) ? missing : [...missing, price_str];
};

/** In every language, this line starts with the minutes and ends with the time of day: "15 minutes (12:30)". */
const readMinutes = (paper: string) => Number(paper.match(/^(-?\d+) .*\(.*\)$/m)?.[1]);

/** Checks that each receipt contains the order's number, its items, the cooking time and the price. */
export class PaperWatch implements Watch {
  /** The cooking time in seconds with which staff accepted each order; undefined for the suggested time. */
  private readonly chosen = new Map<string, number | undefined>();

  constructor(
    private readonly platform: SoakPlatform,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  onAction(action: Action) {
    if (runOrderCommandAction.match(action)) {
      const { type, payload } = action.payload;
      const isAccepted = type === 'DO_ACCEPT' || type === 'DO_DELAY';
      if (isAccepted && payload.order_id) this.chosen.set(payload.order_id, payload.delay_time_in_seconds);
    }
    if (printOrderReceiptAsyncAction.success.match(action)) this.check(action.payload.orderId);
  }

  reset() {
    this.chosen.clear();
  }

  private check(orderId: string) {
    const orderNumber = toOrderNumber(orderId);
    const now = this.readTime() / 1000;
    const order = this.platform.listOrders().find(({ id }) => id === orderNumber);
    const record = order && toOrderDetails(order, now).find(({ full_order_id }) => full_order_id === orderId);
    if (!record) return;
    this.findings.cases.paper += 1;
    const paper = this.readLastPaper();
    const missing = findMissing(record, paper);
    if (missing.length > 0) this.findings.add('paper', `order ${orderId} lacks ${missing.join(', ')}`, orderNumber);

    const minutes = readMinutes(paper);
    // These two differ if staff accept an order twice, because the first response got lost, and choose another time.
    const agreed = [this.chosen.get(orderId), this.platform.findPart(orderId)?.cookingSeconds];
    this.chosen.delete(orderId);
    const readyAt = record.expected_timestamp_when_preparation_is_ready ?? 0;
    // The tablet's clock may be wrong, and the platform can switch its correction off.
    const expected = [
      ...agreed.map((seconds) => seconds ?? order.suggestedSeconds),
      readyAt - now,
      readyAt - TarvAdjustedDate.nowSeconds(),
    ];
    const isRight = expected.some((seconds) => Math.abs(60 * minutes - seconds) <= TOLERANCE_SECONDS);
    if (isRight || guardIsDineInOrder(record)) return;
    const right = [...new Set(expected.map((seconds) => Math.round(seconds / 60)))].join(' or ');
    this.findings.add('paper', `order ${orderId} says ${minutes} minutes instead of ${right}`, orderNumber);
  }

  private readLastPaper() {
    const commands = this.platform.operator.readPrintJobs().at(-1)?.commands ?? [];
    return commands.map((command) => (command.type === 'text' ? command.text : '')).join('');
  }
}
