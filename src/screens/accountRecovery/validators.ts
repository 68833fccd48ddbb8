import type { MessageId } from '@/foundation/keys/messageIds';

/** The error message for an invalid text. */
interface InputFailure {
  errorIntlId: MessageId;
  errorIntlValues?: Record<string, number>;
}

export type Validator = (text: string) => InputFailure | undefined;

const EMAIL = /^[a-zA-Z0-9_.+-]+@[a-zA-Z0-9-]+\.[a-zA-Z0-9-.]+$/;

export const validateEmailAddress: Validator = (text) => {
  const { emailIsBlank, emailIsNotValid } = $tk.components.EmailInput.errors;
  if (!text) return { errorIntlId: emailIsBlank };
  return EMAIL.test(text) ? undefined : { errorIntlId: emailIsNotValid };
};

/** Checks the platform's rules for passwords, and returns the first error. */
export const createPasswordValidator = (minLength: number): Validator => {
  const errors = $tk.components.NewPasswordForm.errors.password;
  const neededCharacters = [
    [/[A-Z]/, errors.mustContainUppercase],
    [/[a-z]/, errors.mustContainLowercase],
    [/[0-9]/, errors.mustContainNumbers],
    [/[!-/:-@[-`{-~]/, errors.mustContainSymbols],
  ] as const;
  return (text) => {
    if (!text) return { errorIntlId: errors.blank };
    if (text.length < minLength) {
      return { errorIntlId: errors.minimumLength, errorIntlValues: { minPasswordLength: minLength } };
    }
    const [, errorIntlId] = neededCharacters.find(([characters]) => !characters.test(text)) ?? [];
    return errorIntlId && { errorIntlId };
  };
};

export const createPasswordConfirmationValidator =
  (password: string): Validator =>
  (text) => {
    const { blank, mismatch } = $tk.components.NewPasswordForm.errors.passwordConfirmation;
    if (!text) return { errorIntlId: blank };
    return text === password ? undefined : { errorIntlId: mismatch };
  };
