/** Switches for development; all off in what is shipped. */
export const DevConfig = {
  /** The store writes every action to the console. */
  useStoreLogger: false,
  /** Both HTTP clients write every request and reply to the console. */
  useAppHttpLogger: false,
};
