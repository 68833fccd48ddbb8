/** Called without a time, it only gives the app a chance to handle touches and to render. */
export const pause = (milliseconds?: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
