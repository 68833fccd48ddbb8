export const Symbols = {
  /** Stands for a missing name or value. */
  empty: '--',
  /** Joins the totals of several currencies. */
  plusAggregator: ' + ',
  /** Rendered instead of an empty text, so that the line keeps its height. */
  nbsp: '\u00A0',
} as const;
