/** Only what the app has long learned to bear: for the quick test, while the rest still finds faults. */
export const isMild = Boolean(process.env.MILD);
