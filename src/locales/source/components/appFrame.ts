export const appFrame = {
  NoInternetBanner: {
    title: 'No internet connection',
  },
  DrawerNav: {
    callSupport: 'Call support',
    supportPleaseWait: 'Support please wait',
    acceptNewOrders: 'Accept new orders',
    pauseNewOrders: 'Pause new orders',
    canNotChangeProviderStatusTitle: 'Can not change provider status title',
    canNotChangeProviderStatusMessage: 'Can not change provider status message',
    noProviderImageMessage: 'No provider image message',
    providerInOnboardingState: 'Still in onboarding state. Please contact support to get started.',
    unknownProvider: 'Unknown Provider',
  },
  SettingsMenu: {
    closeApp: 'Close app',
  },
  callSupportModal: {
    ok: 'Ok',
    retry: 'Retry',
    close: 'Close',
    loading: 'Loading',
    callBackText: 'Call back text',
    errorText: 'Error text',
  },
};
