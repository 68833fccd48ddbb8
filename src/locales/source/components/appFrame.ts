import type { MessageTree } from '@/locales/SourceMessage';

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

export const accountForms = {
  EmailInput: {
    email: 'Email',
    errors: {
      emailIsBlank: 'Please provide an email address',
      emailIsNotValid: 'Please provide a valid email address',
    },
  },
  NewAccountDialog: {
    title: 'Your new credentials',
    body: "Make sure to write these down - you'll need them to log in next time",
    fields: {
      login: 'Login',
      password: 'Password',
    },
    controls: {
      ok: 'OK',
      copy: {
        text: 'Copy',
        context: {
          location: 'Read out for the button beside the new login and the one beside the new password.',
          meaning: 'Puts the text beside the button on the clipboard.',
        },
      },
    },
  },
  NewPasswordForm: {
    inputs: {
      newPassword: 'New password',
      confirmPassword: 'Confirm password',
    },
    errors: {
      password: {
        blank: 'Please provide a password',
        minimumLength: 'Password must have at least {minPasswordLength} characters',
        mustContainUppercase: 'Password must contain uppercase characters',
        mustContainLowercase: 'Password must contain lowercase characters',
        mustContainNumbers: 'Password must contain numbers',
        mustContainSymbols: 'Password must contain symbols',
      },
      passwordConfirmation: {
        mismatch: 'Passwords do not match',
        blank: 'Please confirm the password',
      },
    },
  },
};
