import type { RootState } from '@/rdx/allReducers';

export const selectSessionType = ({ session }: RootState) => session.generic.activeSessionType;

/** Absent, like the branches themselves, where the host does not mount them. */
export const BasicAuthSelectors = {
  selectAuthToken: ({ session }: RootState) => session.basic?.authToken,
  selectPhoneNumber: ({ session }: RootState) => session.basic?.phone,
  selectDeviceId: ({ session }: RootState) => session.basic?.deviceId,
};

export const PhoneAuthSelectors = {
  selectPhoneNumber: ({ session }: RootState) => session.phone?.phone,
  selectVerificationCodeHashToken: ({ session }: RootState) => session.phone?.verificationCodeHashToken,
};
