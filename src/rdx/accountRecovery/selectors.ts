import type { RootState } from '@/rdx/allReducers';

/** Staff have asked for a PIN, or typed one that they had. */
export const selectHasRecoveryBegun = ({ accountRecovery: { generatePinState, validatePinState } }: RootState) =>
  generatePinState.requestState !== 'unset' || validatePinState.requestState !== 'unset';

export const selectIsRequestingPin = ({ accountRecovery }: RootState) =>
  accountRecovery.generatePinState.requestState === 'waiting';

export const selectPinGenerationError = ({ accountRecovery }: RootState) => accountRecovery.generatePinState.error;

export const selectPinRequestsBlockedUntil = ({ accountRecovery }: RootState) =>
  accountRecovery.pinRequestsBlockedUntil;

export const selectCurrentEmailAddress = ({ accountRecovery }: RootState) => accountRecovery.currentEmailAddress;

export const selectIsValidatingPin = ({ accountRecovery }: RootState) =>
  accountRecovery.validatePinState.requestState === 'waiting';

export const selectHasPinValidationResult = ({ accountRecovery }: RootState) =>
  ['success', 'failure'].includes(accountRecovery.validatePinState.requestState);

export const selectPinValidationError = ({ accountRecovery }: RootState) => accountRecovery.validatePinState.error;

export const selectPinValidationBlockedUntil = ({ accountRecovery }: RootState) =>
  accountRecovery.pinValidationBlockedUntil;

export const selectCurrentPin = ({ accountRecovery }: RootState) => accountRecovery.currentPin;

export const selectIsGeneratingAccount = ({ accountRecovery }: RootState) =>
  accountRecovery.generateAccountState.requestState === 'waiting';

export const selectAccountGenerationError = ({ accountRecovery }: RootState) =>
  accountRecovery.generateAccountState.error;

export const selectIsLoggingInWithNewAccount = ({ accountRecovery }: RootState) =>
  accountRecovery.isLoggingInWithNewAccount;

export const selectAccountGenerationData = ({ accountRecovery }: RootState) =>
  accountRecovery.generateAccountState.data;

export const selectIsNewAccountDialogVisible = ({ accountRecovery }: RootState) => accountRecovery.showNewAccountDialog;
