/** Extends the touch area of a view by the same length on every side. */
export const getHitSlop = (reach: number) => ({ top: reach, bottom: reach, left: reach, right: reach });
