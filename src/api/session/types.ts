import type { Credentials } from '@/rdx/session/types';

/** What the credentials session asks of the platform. */
export interface CredentialsSessionDependencies {
  credentialsAuth: {
    getRefreshToken(credentials: Credentials): Promise<{ refresh_token: string }>;
    getAccessToken(body: { refresh_token: string }): Promise<{ access_token: string }>;
    logout(body: { refresh_token: string }): Promise<unknown>;
  };
}
