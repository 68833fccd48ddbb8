/*
 * Reads the session type and the values of the basic and phone sign-ins from the state.
 */
import type { RootState } from '@/rdx/allReducers';

export const selectSessionType = ({ session }: RootState) => session.generic.activeSessionType;

/** These values are undefined in apps that don't use `fullSessionReducer`. */
export const BasicAuthSelectors = {
  // Null if the basic branch exists but nobody is signed in, undefined if the app lacks the
  // branch.
  selectAuthToken: ({ session }: RootState) => session.basic?.authToken,
  selectPhoneNumber: ({ session }: RootState) => session.basic?.phone,
  selectDeviceId: ({ session }: RootState) => session.basic?.deviceId,
};

/**
 * The phone epics need both values before they confirm a code or ask for a call.
 */
export const PhoneAuthSelectors = {
  selectPhoneNumber: ({ session }: RootState) => session.phone?.phone,
  selectVerificationCodeHashToken: ({ session }: RootState) => session.phone?.verificationCodeHashToken,
};
