export const Symbols = {
  /** Stands for a missing name or value. */
  empty: '--',
  /** Joins the totals of several currencies. */
  plusAggregator: ' + ',
  /** Keeps the height of a text cell that has nothing to show. */
  nbsp: '\u00A0',
} as const;
