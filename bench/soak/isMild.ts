/** Without incidents and unheeded air alerts, while those still silence orders. */
export const isMild = Boolean(process.env.MILD);
