import type { ProviderProfile } from '../../src/api/contract/records/provider';

export interface Account {
  /** The id of its first provider; access tokens carry it. */
  id: number;
  email: string;
  password: string;
  profile: ProviderProfile;
  /** A group account has more than one. */
  providerIds: [number, ...number[]];
  groupName?: string;
  /** Oldest first. */
  messages: { id: number; message: string; isDelivered: boolean }[];
  /** State of the generated demo orders; null for accounts that get none. */
  demo: { lastPollAt: number; nextOrderAt: number; orderCount: number } | null;
}
