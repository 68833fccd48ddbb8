import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

interface RequestRecord<Failure = unknown, Data = never> {
  requestState: NetworkRequestState;
  error?: Failure;
  data?: Data;
}

/** A failure that may mean no more than a wrong PIN. */
export interface PinFailure {
  error: unknown;
  isPinInvalid: boolean;
}

export interface GeneratedAccount {
  username: string;
  password: string;
}

/** The PIN and the new password are held in memory only: this slice is never stored. Stamps are milliseconds. */
export interface AccountRecoverySliceState {
  showNewAccountDialog: boolean;
  isLoggingInWithNewAccount: boolean;
  currentEmailAddress?: string;
  currentPin?: string;
  pinRequestsBlockedUntil?: number;
  pinValidationBlockedUntil?: number;
  generatePinState: RequestRecord;
  validatePinState: RequestRecord<PinFailure>;
  generateAccountState: RequestRecord<PinFailure, GeneratedAccount>;
}
