const MINUTE_BOUNDS = [2, 5, 10, 15, 20, 25, 30];

/** How long ago a touch was, exactly and as a class that reports can be grouped by. */
export const getTouchTimingLogProps = (timestampMillis: number | null) => {
  if (timestampMillis === null) return { secondsAgo: null, proximityClass: 'NEVER' };
  const secondsAgo = Math.floor((TarvAdjustedDate.now() - timestampMillis) / 1000);
  const bound = MINUTE_BOUNDS.find((minutes) => secondsAgo / 60 <= minutes);
  return { secondsAgo, proximityClass: bound ? `LAST_${bound}_MINUTES` : 'N/A' };
};
