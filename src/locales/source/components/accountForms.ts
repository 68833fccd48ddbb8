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
