export interface StandardRequestStrategy {
  /** Query parameters of every request, in their order. */
  getStandardRequest(): object;
}

/** How the access token is kept fresh. Times are seconds before its end. */
export interface AuthUpdateConfig {
  updateAuthToken(): Promise<string>;
  authTokenParseDidThrow?(token: string): void;
  /** From here on a request waits for the new token. */
  accessTokenBlockingTimeoutBeforeExpiryInSeconds?: number;
  /** From here on the new token is fetched beside the request. */
  accessTokenRefreshTimeoutBeforeExpiryInSeconds?: number;
}

export interface JwtAuthStrategy {
  getAuthToken(): string | undefined;
  /** Without it a token goes out as it is. */
  getExtraConfig?(): AuthUpdateConfig;
}

export interface BasicAuthStrategy {
  /** User name and password, as the header carries them. */
  getAuthToken(): string | undefined;
}

export interface ShardingStrategy {
  getShardKey(): number;
}

/** What the application tells its HTTP clients; each strategy is asked anew at every request. */
export interface Strategies {
  standardRequestStrategy?: StandardRequestStrategy;
  authStrategy?: { jwt?: JwtAuthStrategy; basic?: BasicAuthStrategy };
  shardingStrategy?: { url?: ShardingStrategy; header?: ShardingStrategy };
}
