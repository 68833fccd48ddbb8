/** The room for a time at the end of an order row. A ring reaches a little beyond it. */
export const etaBox = { width: 60, height: 60, alignItems: 'center', justifyContent: 'center' } as const;
