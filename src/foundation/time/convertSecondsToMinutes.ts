/** The nearest whole number of minutes; half a minute counts up. */
export const convertSecondsToMinutes = (seconds: number) => Math.round(seconds / 60);
