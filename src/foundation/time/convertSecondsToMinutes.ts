/** Rounds to whole minutes. Half a minute is rounded up. */
export const convertSecondsToMinutes = (seconds: number) => Math.round(seconds / 60);
