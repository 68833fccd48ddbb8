/** The buttons of the cooking times: as big as a finger, four to a row. */
export const roundButton = { width: 56, height: 56, borderRadius: 28, marginRight: 24, marginBottom: 24 } as const;
