/**
 * Stacking levels for sibling views: the higher number is in front.
 */
export const ZIndex = { max: 9999, high: 999, low: 9, min: 1 } as const;
