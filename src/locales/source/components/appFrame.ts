import type { MessageTree } from '../../SourceMessage';

export const appFrame = {
  NoInternetBanner: {
    title: 'No internet connection',
  },
  DrawerNav: {
    callSupport: 'Contact support',
    supportPleaseWait: 'Please wait...',
    acceptNewOrders: 'Accept new orders',
    pauseNewOrders: 'Pause new orders',
    canNotChangeProviderStatusTitle: 'Status wasn’t changed',
    canNotChangeProviderStatusMessage: 'Please try again. If it happens again, contact support.',
    noProviderImageMessage: 'No image linked to account. Please contact support to get started.',
    providerInOnboardingState: 'Still in onboarding state. Please contact support to get started.',
    unknownProvider: 'Unknown Provider',
  },
  SilenceNotice: {
    text: {
      text: 'Sound is off. Touch the screen to hear new orders.',
      context: {
        location: 'Banner over every screen, shown while the browser lets the app make no sound.',
        meaning: 'One touch anywhere is enough: browsers keep a page silent until then.',
      },
    },
  },
  SettingsMenu: {
    closeApp: 'Close app',
  },
  callSupportModal: {
    ok: 'Ok',
    retry: 'Try again',
    close: 'Close',
    loading: 'Sending request...',
    callBackText: 'We will call you back as soon as possible on this number:',
    errorText: 'Something went wrong. Please try again',
  },
} satisfies MessageTree;
