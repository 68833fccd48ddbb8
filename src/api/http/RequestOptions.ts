/** What a caller may ask for beside the operation's own fields. */
export interface RequestOptions {
  /** Milliseconds to wait for the whole reply. */
  timeout?: number;
  /** Marks the query of feature flags, over whose reply developers may lay values of their own. */
  isFeatureFlagsRequest?: boolean;
}
