import type { ProviderProfile } from '../../src/api/contract/records/provider';

export interface Account {
  /** The id of its first provider; access tokens carry it. */
  id: number;
  email: string;
  password: string;
  profile: ProviderProfile;
  /** More than one: a group account. */
  providerIds: [number, ...number[]];
  groupName?: string;
  /** Oldest first. */
  messages: { id: number; message: string; isDelivered: boolean }[];
  /** Orders that come by themselves while somebody is signed in; null for a quiet account. */
  demo: { lastPollAt: number; nextOrderAt: number; orderCount: number } | null;
}
