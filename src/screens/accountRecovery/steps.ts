/** The steps of the account recovery. Browsers fetch their chunk when staff open the first one. */
export { AccountRecoveryCreatePassword } from './AccountRecoveryCreatePassword';
export { AccountRecoveryEntryPoint } from './AccountRecoveryEntryPoint';
export { AccountRecoveryPinVerification } from './AccountRecoveryPinVerification';
