/**
 * Provides the English texts for logging in and for recovering a password in three steps: asking
 * for a PIN, entering it and choosing a new password. Labels ending in Blocked replace a button's
 * normal text during a waiting time. They name no unit, so 30 gives "Send in 30" unless the value
 * brings its own. loginErrorV2 joins errorTitle and errorDesc in one message, so a change of
 * wording concerns both places. In passwordRequirements the length is a value, but the demand for
 * uppercase letters, numbers and symbols is fixed text and must be edited when that rule changes.
 */
export const signIn = {
  Home: {
    version: 'Tarv Restaurant {version}, {codepush}, {distro}',
    merchantAppVersionString: 'Tarv Merchant {version}, {codepush}, {distro}',
  },
  Login: {
    log_in: 'Log in',
    login: 'Login',
    username: 'Login',
    password: 'Password',
    errorTitle: 'Unable to log in',
    errorDesc: 'Make sure you entered your credentials correctly and that you are connected to the internet',
    loginErrorV2:
      'Unable to log in. Make sure you entered your credentials correctly and that you are connected to the internet',
    loginEmptyUsername: 'You need to enter your login',
    loginEmptyPassword: 'You need to enter your password',
    version: '{version}, {codepush}, {distro}',
    becomePartner: 'Become a partner',
    dontKnowPassword: "Don't know the password",
  },
  AccountRecoveryEntryPoint: {
    navTitle: 'Password recovery',
    screenInstruction: "Please enter the email used to get messages from Tarv and we'll send you a verification code",
    errors: {
      sendPinError: "Couldn't send you the PIN, please try again",
    },
    controls: {
      sendPin: 'Send PIN',
      sendPinBlocked: 'Send in {seconds}',
      alreadyHavePin: 'I already have a PIN',
    },
  },
  AccountRecoveryPinVerification: {
    navTitle: 'Verification',
    pinSentNotice: 'A PIN code was sent to',
    screenInstructionAlreadyHaveCodeV2: 'Enter the PIN code sent to your email',
    screenInstructionAlreadyHaveCode: 'Please enter the email used to get messages from Tarv and the PIN code',
    errors: {
      incorrectPin: 'Incorrect PIN',
      incorrectPinDuringAccountCreation: 'Incorrect PIN, please try again',
      pinVerificationError: "Couldn't verify your PIN, please try again",
      sendPinError: 'Couldn’t send you the PIN, please try again',
      pinNotProvided: 'Please provide a PIN',
    },
    controls: {
      continue: 'Continue',
      sendCodeAgain: 'Send code again',
      sendCodeAgainBlocked: 'Send again in {seconds}',
      resendCodeBlocked: 'Resending available in {seconds}',
      validateCodeAgainBlocked: 'Try again in {seconds}',
    },
  },
  AccountRecoveryCreatePassword: {
    navTitle: 'New password',
    screenInstruction: 'Please create your new password.',
    passwordRequirements:
      'The password must have at least {minPasswordLength} characters, and should include uppercase letters, numbers and symbols',
    controls: {
      confirm: 'Confirm',
    },
    errors: {
      accountCreationFailed: "Couldn't create an account, please try again",
    },
  },
};
