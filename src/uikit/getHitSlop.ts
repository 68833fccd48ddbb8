/** A touch area that reaches the same length beyond its view on every side. */
export const getHitSlop = (reach: number) => ({ top: reach, bottom: reach, left: reach, right: reach });
