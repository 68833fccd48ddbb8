/** Without a time, lets touches be answered and a frame be drawn. */
export const pause = (milliseconds?: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
