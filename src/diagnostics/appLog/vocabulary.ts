/** What the records say in their `operation`, `action` and `orientation` fields. */
export const PrinterOperation = {
  ReceiptPrintSucceeded: 'ReceiptPrintSucceeded',
  ReceiptPrintFailed: 'ReceiptPrintFailed',
} as const;

export const OrderFlowAction = { stateChange: 'stateChange' } as const;

export const MenuManagementAction = {
  search: 'search',
  showSoldOutOrHiddenItems: 'showSoldOutOrHiddenItems',
  skipSoldOutReminder: 'skipSoldOutReminder',
  skipHiddenItemsReminder: 'skipHiddenItemsReminder',
} as const;

export const Orientation = { landscape: 'landscape', portrait: 'portrait' } as const;

/** The levels of the platform's app log. */
export const Level = {
  critical: 'critical',
  error: 'error',
  warning: 'warning',
  notice: 'notice',
  info: 'info',
  debug: 'debug',
  trace: 'trace',
} as const;
export type Level = keyof typeof Level;

const levels: Record<string, Level | undefined> = { warn: 'warning', error: 'error', info: 'info', debug: 'debug' };

export const mapToLogLevel = (level: string): Level => {
  const mapped = levels[level];
  if (!mapped) throw new Error(`Unknown log level: ${level}`);
  return mapped;
};
