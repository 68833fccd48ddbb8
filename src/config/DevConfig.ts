/** Switches for development. All are off in releases. */
export const DevConfig = {
  /** The store writes every action to the console. */
  useStoreLogger: false,
  /** Both HTTP clients write every request and response to the console. */
  useAppHttpLogger: false,
};
